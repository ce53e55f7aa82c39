#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
class UiPicnicReward;
class UiReuseList;

// All rewards of the picnic by their points, the next one in sight.
class UiPicnicEventRewardsPopup : public Component {
public:
    Handle<Image> totalPointImage;
    Handle<Text> totalPointText;
    Handle<UiReuseList> rewardList;
    Handle<UiPicnicReward> picnicRewardTemplate;

    void OpenHelpPopup();
    void ShowFirstCharaTalk();  // the talk with which the picnic began

    void OnCreated() override;

private:
    float CalcInitScrollValue() const;
};
