#pragma once

#include "engine/scene/Component.h"

class ListedLotteryDeco;
class Text;
struct Deco;

// One deco of a line-up, looked at closely.
class UiOneLineupDecoDisplayPopup : public Component {
public:
    Handle<ListedLotteryDeco> listedLotteryDeco;
    Handle<Text> txtDecoName;

    void InitDisplayedDeco(const Ref<Deco>& deco, bool pickup, bool isNew);
};
