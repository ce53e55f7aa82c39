#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiSelectableProfileIcon;

// Lets the player choose one of the owned portraits. The touched one is shown large, and OK makes it
// the player's profile picture.
class UiSelectProfileIconPopup : public Component {
public:
    Handle<Image> imgCurrentIcon;
    Handle<Text> txtIconName;
    Handle<Object> content;
    Handle<UiSelectableProfileIcon> iconTemplate;

    void Init(int initialIconId, const List<int>& selectableIcons, const Action<int>& OnSelect);
    void OnBtnIcon(int id);
    void OnBtnOk();

private:
    void RefreshHighlightAndIconAndName();

    int currentIconId = 0;
    Action<int> onSelect;
};
