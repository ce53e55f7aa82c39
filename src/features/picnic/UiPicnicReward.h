#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct PicnicReward;
struct Sprite;

// A row of the picnic's rewards. Stories that were reached can be heard again.
class UiPicnicReward : public Component {
public:
    Handle<Image> background, pointImage, itemImage;
    Handle<Text> pointText, itemText;
    Handle<Object> clearImage, talkReplayButton;
    Ref<Sprite> nextBackground;  // of the next reward

    void Init(const Ref<PicnicReward>& reward);
    void ShowCharaTalk();

    void OnCreated() override;

private:
    Ref<PicnicReward> shown;
    Ref<Sprite> usualBackground;
};
