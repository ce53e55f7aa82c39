#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "ui/lists/ScrollGroupContentManager.h"

// A long list, which takes in more entries while it is shown.
class VerticalScrollComponentTest : public Component {
public:
    Handle<ScrollGroupContentManager> list;
    Handle<Text> itemTemplate;
    int numItems = 500;

    void AddAt(int place) {
        auto item = instantiate(itemTemplate, list->content());
        item->text = std::to_string(++made);
        list->AddObjectAtIndex(0, item->object, place, true);
    }

    void OnStarted() override {
        for (int i = 0; i < numItems; ++i) {
            auto item = instantiate(itemTemplate, list->content());
            item->text = std::to_string(++made);
            list->AddObject(item->object);
        }
        list->RefreshLayoutAndScrollGroups();
    }

private:
    int made = 0;
};
COMPONENT(VerticalScrollComponentTest, Component)
FIELDS(VerticalScrollComponentTest, list, itemTemplate, numItems)
HANDLERS(VerticalScrollComponentTest, AddAt)
