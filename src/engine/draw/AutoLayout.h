#pragma once

#include <vector>

#include "engine/scene/Component.h"

// Places the shown children of its object in rows, top left first. A child that stretches with the object in
// one direction isn't moved in that direction. The layout only runs when something that it depends on has
// changed, so other code may move the children in between.
class AutoLayout : public Component {
public:
    int columns = 1;                  // in each row; 0: all in one row
    Vec2 cell, spacing, align{0, 1};  // a cell of (0, 0): children keep their sizes; align (0, 1) is top left
    float left = 0, top = 0, right = 0, bottom = 0;  // padding, between the object's edges and the children
    bool fitWidth = false, fitHeight = false;        // sizes the object to fit its children and its own Text
    // The greatest width with fitWidth, so that a long text breaks or shrinks; 0 is any width.
    float widest = 0;
    // A child in a column that takes the height left by the others, such as a list. With fitHeight, it is as
    // high as its own first child, as long as this object keeps `inside` units free above and below in its
    // parent.
    Handle<Object> grows;
    float inside = 0;
    void layout();  // works at once, also for layouts below; otherwise they work before the frame is drawn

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
    std::size_t inputs() const;  // a hash of all that the layout depends on
    std::size_t arranged = 0;    // `inputs` at the last layout
    friend void layOutScene();
};

void layOutScene();  // lets all layouts work whose inputs have changed
