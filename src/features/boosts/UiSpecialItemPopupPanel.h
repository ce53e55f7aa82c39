#pragma once

#include "core/records/Boost.h"
#include "engine/scene/Routine.h"

class Image;
class Text;
class UiOneOf;
class UiTextTimeProgress;
struct Sprite;

// One helper item: how many the player has, what it does, and a button to use it or the time that it still
// works.
class UiSpecialItemPopupPanel : public Component {
public:
    Handle<Image> paper, itemIcon;
    Ref<Sprite> paperAtWork;
    Handle<Object> count;
    Handle<Text> countText, nameText, descText;
    Handle<UiOneOf> state;  // Use, None or Running
    Handle<UiTextTimeProgress> timeText;

    void Init(Boost boost);
    void OnUseSpecialItemButton();
    void OnNotPossessedButton();

    void OnUpdate() override;

private:
    void SetButtonState();
    std::string Name() const;
    Routine Use();

    Boost boost = Boost::DOUBLE_CROPS;
    bool isAtWork = false;
    Ref<Sprite> paperAtRest;
};
