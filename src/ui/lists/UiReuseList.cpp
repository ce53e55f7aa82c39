#include "ui/lists/UiReuseList.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Fields.h"
#include "engine/touch/ScrollView.h"

COMPONENT(UiReuseList, Component)
FIELDS(UiReuseList, space, topPad, bottomPad, horizontal)

Handle<ScrollView> UiReuseList::rewardsScrollRect() const { return object.get<ScrollView>(); }
Handle<Object> UiReuseList::content() const { return rewardsScrollRect()->content; }
float UiReuseList::ViewLength() const {
    auto view = rewardsScrollRect()->view;
    return Along((view ? *view : object).rect().size);
}

float UiReuseList::freeRoom() const { return ViewLength() - Along(content()->rect().size); }

// How far the list is scrolled from its beginning.
float UiReuseList::Scrolled() const {
    Vec2 at = content()->position;
    return horizontal ? -at.x : at.y;
}
void UiReuseList::ScrollTo(float way) {
    content()->position = horizontal ? Vec2{-way, 0} : Vec2{content()->position.x, way};
    UpdateElements();
}

void UiReuseList::OnCreated() {
    rewardsScrollRect()->onScroll.add({this, [this](Vec2) { UpdateElements(); }});
}

void UiReuseList::Init(int size, Handle<Object> elementTemplate, const Bind& showData) {
    for (Element& each : elements) destroyNow(each.row);
    elements = {};
    bind = showData;
    rowTemplate = elementTemplate;
    rowLength = Along(elementTemplate->rect().size);
    SetCount(size);
    rewardsScrollRect()->stop();
    ScrollTo(0);
}
void UiReuseList::Refresh(int size) {
    if (!bind) return;
    SetCount(size);
    for (Element& each : elements) each.shownIndex = -1;
    UpdateElements();
}

// Resizes the content, and keeps as many row objects as can be seen at once.
void UiReuseList::SetCount(int size) {
    count = size;
    float length = float(count) * (rowLength + space) - (count ? space : 0) + topPad + bottomPad;
    Vec2 before = content()->rect().size;
    content()->resize(horizontal ? Vec2{length, before.y} : Vec2{before.x, length});
    int rows = std::min(count, int(std::ceil(ViewLength() / rowLength)) + 1);
    while (elements.size() > rows) {
        destroyNow(elements[rows].row);
        elements.removeAt(rows);
    }
    while (elements.size() < rows) {
        auto row = instantiate(rowTemplate, content());
        row->anchorMin = row->anchorMax = horizontal ? Vec2{0, 0.5f} : Vec2{0.5f, 1};
        elements.add({row});
    }
}

int UiReuseList::CalcPassedElementCount() const {
    float past = Scrolled() - topPad - rowLength;
    return past < 0 ? 0 : int(past / (rowLength + space)) + 1;
}

void UiReuseList::UpdateElements() {
    int passed = CalcPassedElementCount(), rows = elements.size();
    for (int i = 0; i < rows; ++i) {
        // Row object i shows the index in sight with index % rows == i.
        int index = i + rows * ((rows + passed - 1 - i) / rows);
        Element& each = elements[i];
        if (index >= count || index == each.shownIndex) continue;
        each.shownIndex = index;
        bind(*each.row, index);
        float middle = topPad + (rowLength + space) * float(index) + rowLength / 2;
        each.row->position = horizontal ? Vec2{middle, 0} : Vec2{0, -middle};
    }
}

void UiReuseList::SetScrollValueY(float y) {
    float room = Along(content()->rect().size) - ViewLength();
    if (room >= 0) ScrollTo(std::min(y, room));
}
