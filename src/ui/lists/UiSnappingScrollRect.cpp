#include "ui/lists/UiSnappingScrollRect.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/touch/ScrollView.h"

COMPONENT(UiSnappingScrollRect, Component)
FIELDS(UiSnappingScrollRect, lerpTime, lerpVelocityThreshold, maxOnePageSwipe)

Handle<ScrollView> UiSnappingScrollRect::scrollRect() const { return object.get<ScrollView>(); }

// How far the view is scrolled from the first page.
float UiSnappingScrollRect::Way() const {
    Vec2 at = scrollRect()->content->position;
    return horizontal ? -at.x : at.y;
}

float UiSnappingScrollRect::position() const {
    return pages ? std::clamp(Way() / spacedPageSize, 0.f, float(pages - 1)) : 0;
}
int UiSnappingScrollRect::currentPageIndex() const { return int(std::lround(position())); }

void UiSnappingScrollRect::Init(const InitData& data) {
    pages = data.pageObjects.size();
    target = 0;
    horizontal = data.horizontal;
    spacedPageSize = data.pageSize + data.pageSpacing;
    LayOutPages(data);
    scrollRect()->stop();
    scrollRect()->content->position = {};
    state = State::STOPPED;
}

void UiSnappingScrollRect::LayOutPages(const InitData& data) {
    auto scroll = scrollRect();
    Object& content = *scroll->content;
    Vec2 view = (scroll->view ? *scroll->view : object).rect().size, size = content.rect().size;
    float padding = ((horizontal ? view.x : view.y) - data.pageSize) / 2;
    (horizontal ? size.x : size.y) = 2 * padding + spacedPageSize * float(pages) - data.pageSpacing;
    content.resize(size);
    for (int i = 0; i < pages; ++i) {
        Handle<Object>& page = data.pageObjects[i];
        if (page->parent().get() != &content) page->setParent(content);
        float at = padding + data.pageSize / 2 + spacedPageSize * float(i);
        page->anchorMin = page->anchorMax = horizontal ? Vec2{0, 0.5f} : Vec2{0.5f, 1};
        page->position = horizontal ? Vec2{at, 0} : Vec2{0, -at};
    }
}

void UiSnappingScrollRect::OnUpdate() {
    if (state == State::INVALID) return;
    if (scrollRect()->dragging())
        state = State::DRAGGING;
    else if (state == State::DRAGGING || state == State::DECELERATING)
        Release();
    if (state == State::DRAGGING || state == State::DECELERATING) target = currentPageIndex();
    if (state == State::LERPING) StepLerp();
}

void UiSnappingScrollRect::Release() {
    if (!maxOnePageSwipe && scrollRect()->velocity.length() > lerpVelocityThreshold)
        state = State::DECELERATING;
    else
        LerpToPage(currentPageIndex());
}

// A glide slows down towards its end. So that nothing jumps, it begins as if the page had come from further
// away and were just passing its current place.
void UiSnappingScrollRect::LerpToPage(int index) {
    if (index < 0 || index >= pages) return;
    float to = spacedPageSize * float(index), rest = to - Way();
    float whole = spacedPageSize * (0.5f + std::abs(float(index - currentPageIndex())));
    lerpOrigin = rest > 0 ? to - whole : to + whole;
    curLerpTime = lerpTime * (1 - std::sqrt(std::min(std::abs(rest) / whole, 1.f)));
    target = index;
    state = State::LERPING;
}

void UiSnappingScrollRect::StepLerp() {
    curLerpTime += frame.seconds;
    if (curLerpTime >= lerpTime) {
        curLerpTime = lerpTime;
        state = State::STOPPED;
    }
    float missing = lerpTime > 0 ? 1 - curLerpTime / lerpTime : 0, to = spacedPageSize * float(target);
    float at = to + (lerpOrigin - to) * missing * missing;
    scrollRect()->content->position = horizontal ? Vec2{-at, 0} : Vec2{0, at};
    scrollRect()->velocity = {};
}
