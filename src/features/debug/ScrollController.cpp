#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "engine/touch/Collider.h"

// A long list that shows only the rows that its collider meets, to compare it with the game's own lists,
// where a ScrollGroupDrawManager hides what is out of sight.
class ScrollController : public Component {
public:
    Handle<Object> rows;  // each has a collider and its contents below it
    Handle<Object> rowTemplate;
    int numRows = 125;

    void OnStarted() override {
        constexpr float ROW_HEIGHT = 160;
        for (int i = 0; i < numRows; ++i)
            instantiate(rowTemplate, rows)->position.y = -ROW_HEIGHT * (float(i) + 0.5f);
        rows->size.y = ROW_HEIGHT * float(numRows);
    }

    void OnUpdate() override {
        List<Handle<Collider>> met = object.get<Collider>()->meets(Layer::UI);
        for (auto& row : rows->children()) row->child(0)->show(met.has(row->get<Collider>()));
    }
};
COMPONENT(ScrollController, Component)
FIELDS(ScrollController, rows, rowTemplate, numRows)
