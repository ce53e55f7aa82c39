#include "ui/lists/UiPagerDots.h"

#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "ui/lists/UiSnappingScrollRect.h"

COMPONENT(UiPagerDots, Component)
FIELDS(UiPagerDots, pager, dotTemplate, mark, distance)

void UiPagerDots::OnLateUpdate() {
    int wanted = pager->numPages() > 1 ? pager->numPages() : 0;
    if (dots.size() != wanted) MakeDots(wanted);
    mark->show(wanted > 0);
    if (wanted) mark->position.x = dots[0]->position.x + distance * pager->position();
}

void UiPagerDots::MakeDots(int count) {
    for (auto& dot : dots) destroyNow(dot);
    dots = {};
    for (int i = 0; i < count; ++i) {
        auto dot = instantiate(dotTemplate, object);
        dot->position = {distance * (float(i) - float(count - 1) / 2), 0};
        dots.add(dot);
    }
    mark->setIndex(-1);  // over them
}
