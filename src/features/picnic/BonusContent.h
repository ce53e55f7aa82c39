#pragma once

#include "engine/scene/Component.h"

class ListedLotteryDeco;
class UiDressupItemIcon;

// The decos or dresses that bring a given number of bonus points at the current picnic.
class BonusContent : public Component {
public:
    Handle<ListedLotteryDeco> decoTemplate;
    Handle<UiDressupItemIcon> dressTemplate;

    void Init(int point, bool isDeco);

private:
    void AddDress(int id);
};
