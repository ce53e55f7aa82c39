#include "ui/lists/UiRowPages.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"

COMPONENT(UiRowPages, Component)
FIELDS(UiRowPages, row, leftButton, rightButton)
HANDLERS(UiRowPages, OnBtnRight, OnBtnLeft)

float UiRowPages::Gap() const { return row->get<AutoLayout>()->spacing.x; }
float UiRowPages::Step() const { return row->childCount() ? row->child(0)->size.x + Gap() : 0; }
float UiRowPages::Width() const {
    int count = std::min(row->childCount(), MAX_PAGE_ITEM_NUM);
    return count ? Step() * float(count) - Gap() : 0;
}

void UiRowPages::Refresh() {
    lastPage = std::max(row->childCount() - 1, 0) / MAX_PAGE_ITEM_NUM;
    ShowButtons();
}
void UiRowPages::ShowButtons() {
    leftButton->show(page > 0);
    rightButton->show(page < lastPage);
}
void UiRowPages::Turn(int pages) {
    constexpr float SECONDS = 0.5f;
    if (IsTurning()) return;
    page = std::clamp(page + pages, 0, lastPage);
    ShowButtons();
    turning = tween().to(row, &Object::position, onlyX(-Step() * float(page * MAX_PAGE_ITEM_NUM)), SECONDS);
}
