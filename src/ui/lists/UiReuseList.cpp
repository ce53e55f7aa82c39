#include "ui/lists/UiReuseList.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Fields.h"
#include "engine/touch/ScrollView.h"

COMPONENT(UiReuseList, Component)
FIELDS(UiReuseList, space, topPad, bottomPad)

Handle<ScrollView> UiReuseList::rewardsScrollRect() const { return object.get<ScrollView>(); }
Handle<Object> UiReuseList::content() const { return rewardsScrollRect()->content; }
float UiReuseList::ViewHeight() const {
    auto view = rewardsScrollRect()->view;
    return (view ? *view : object).rect().size.y;
}

void UiReuseList::OnCreated() {
    rewardsScrollRect()->onScroll.add({this, [this](Vec2) { UpdateElements(); }});
}

void UiReuseList::Init(int size, Handle<Object> elementTemplate, const Bind& showData) {
    for (Element& each : elements) destroyNow(each.row);
    elements = {};
    bind = showData;
    count = size;
    rowHeight = elementTemplate->rect().size.y;
    float height = float(count) * (rowHeight + space) - space + topPad + bottomPad;
    content()->resize({content()->rect().size.x, height});
    int rows = std::min(count, int(std::ceil(ViewHeight() / rowHeight)) + 1);
    for (int i = 0; i < rows; ++i) {
        auto row = instantiate(elementTemplate, content());
        row->anchorMin = row->anchorMax = {0.5f, 1};
        elements.add({row});
    }
    UpdateElements();
}

int UiReuseList::CalcPassedElementCount() const {
    float past = content()->position.y - topPad - rowHeight;
    return past < 0 ? 0 : int(past / (rowHeight + space)) + 1;
}

void UiReuseList::UpdateElements() {
    int passed = CalcPassedElementCount(), rows = elements.size();
    for (int i = 0; i < rows; ++i) {
        int index = i + rows * ((rows + passed - 1 - i) / rows);  // of those in sight, always the same row's
        Element& each = elements[i];
        if (index >= count || index == each.shownIndex) continue;
        each.shownIndex = index;
        bind(*each.row, index);
        each.row->position = {0, -(topPad + (rowHeight + space) * float(index) + rowHeight / 2)};
    }
}

void UiReuseList::SetScrollValueY(float y) {
    float room = content()->rect().size.y - ViewHeight();
    if (room < 0) return;
    content()->position.y = std::min(y, room);
    UpdateElements();
}
