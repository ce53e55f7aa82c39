#pragma once

#include "farm/panels/DecoPanel.h"

class Text;
class UiGauge;
class UiTextTime;

// A bubble over something that takes time: a crop, a tree, a building site. It tells how far it is and how
// long it still takes, and goes when it is ready.
class GrowthPanel : public DecoPanel {
public:
    Handle<Text> nameText;
    Handle<UiTextTime> timeText;
    Handle<UiGauge> gauge;

    void SetUp(const Handle<DecoObject>& to) override;
    void OnLateUpdate() override;

private:
    Handle<DecoObject> deco;
};
