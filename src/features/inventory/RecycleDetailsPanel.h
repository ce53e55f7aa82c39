#pragma once

#include "engine/scene/Component.h"

class UiAmountPicker;
class UiButton;
class UiTextCountIcon;

// How many copies of the deco to recycle, and what they bring.
class RecycleDetailsPanel : public Component {
public:
    Handle<UiAmountPicker> amount;
    Handle<UiTextCountIcon> points;
    Handle<UiButton> btnRecycle;

    void OnAmountChange();
    void OnBtnNextRecycle();
    void OnBtnHelp();

    void OnStarted() override;

private:
    int DecoId() const;
};
