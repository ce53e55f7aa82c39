#pragma once

#include "app/UserIdFormatter.h"
#include "engine/scene/Routine.h"

class Image;
class Text;
class TextField;

// The player's portrait, the farm's name and the id by which friends find it, on the menu page.
class UiProfileGroup : public Component {
public:
    Handle<Text> txtUserId;
    Handle<TextField> inputFarmName;
    Handle<Image> profileIcon;
    UserIdFormatter idFormatter;

    void OnBtnNameChange();  // as if the name had been tapped
    void OnBtnCopyUserId();
    void RefreshProfileIcon();

    void OnStarted() override;

private:
    std::string FormattedId() const;
    void ShowFarmName();
    void OnInputFarmSelect();
    void OnInputFarmEndEdit(const std::string& text);
    Routine Rename(std::string candidate);
};
