#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Templates.h"

class ScrollView;

// A long scrolling list of rows of one size, one below the other or side by side, with no more row objects
// than can be seen at once: what scrolls out at one end comes in again at the other, with new data. A row's
// component has `void Init(const Data&)`.
class UiReuseList : public Component {
public:
    float space = 0, topPad = 0, bottomPad = 0;  // between the rows, before the first and behind the last
    bool horizontal = false;

    // Shows new data from their beginning. To begin further on, call SetScrollValueY afterwards.
    template <class Row, class Data>
    void Init(const List<Data>& datas, const Handle<Row>& elementTemplate) {
        Init(datas.size(), elementTemplate->object,
             [datas](Object& row, int index) { row.get<Row>()->Init(datas[index]); });
    }
    // The same list has grown, shrunk or changed: all rows show it anew, and the player stays in place.
    void Refresh(int size);
    template <class Row>
    List<Handle<Row>> GetElements() const {
        return content()->template all<Row>();
    }
    void SetScrollValueY(float y);  // as far as there is something to scroll; sideways in a horizontal one
    bool isNotShowingAnything() const { return bind && !count; }
    float freeRoom() const;  // the length that is left behind the last row

    void OnCreated() override;

private:
    using Bind = Func<void(Object& row, int index)>;
    void Init(int size, Handle<Object> elementTemplate, const Bind& showData);
    void SetCount(int size);
    void UpdateElements();
    int CalcPassedElementCount() const;
    Handle<ScrollView> rewardsScrollRect() const;  // the one on this object, whatever the rows show
    Handle<Object> content() const;
    float Along(Vec2 size) const { return horizontal ? size.x : size.y; }
    float ViewLength() const;
    float Scrolled() const;
    void ScrollTo(float way);

    struct Element {
        Handle<Object> row;
        int shownIndex = -1;
    };
    List<Element> elements;
    Handle<Object> rowTemplate;
    Bind bind;
    int count = 0;
    float rowLength = 0;
};
