#pragma once

#include <vector>

#include "engine/scene/Component.h"

// Places the shown children of its object in rows, top left first. What stretches in a direction is left
// alone there. It works when something has changed, so children may be moved about in between.
class AutoLayout : public Component {
public:
    int columns = 1;                  // in each row; 0: all in one row
    Vec2 cell, spacing, align{0, 1};  // a cell of (0, 0): children keep their sizes; align (0, 1) is top left
    float left = 0, top = 0, right = 0, bottom = 0;
    bool fitWidth = false, fitHeight = false;  // sizes the object around them, and around its own text
    float widest =
        0;  // with fitWidth no wider than that, so that a long text breaks or shrinks; 0 is any width
    // One of a column that takes all height that the others leave, such as a list. With fitHeight it is as
    // high as its first child, as long as the object stays so far inside its parent.
    Handle<Object> grows;
    float inside = 0;
    void layout();  // at once, with what is below; otherwise before the frame is drawn

    void OnEnabled() override;

private:
    struct Row;
    std::vector<Row> rows() const;
    void arrange();
    void grow(const std::vector<Row>& column);
    Vec2 measure(std::vector<Row>& all) const;  // how much room all of them take
    void fitAround(Vec2 content);
    void place(const std::vector<Row>& all, float height);
    float heightAround() const;
    std::size_t inputs() const;  // changes with all that the places depend on
    std::size_t arranged = 0;
    friend void layOutScene();
};

void layOutScene();  // all that has changed
