#pragma once

#include "engine/scene/Component.h"

class ScrollGroup;
class ScrollView;

// For the object of a scroll view whose content consists of scroll groups: sizes the content to them, and
// switches off those that are out of sight.
class ScrollGroupDrawManager : public Component {
public:
    float contentBottomPadding = 0;  // below the lowest group

    Handle<ScrollView> scrollRect() const { return object.get<ScrollView>(); }
    List<Handle<ScrollGroup>> scrollGroups() const;
    void AdjustContentPanelSize();
    void ForceAllScrollGroupsRefreshDimensionsAndPos();

    void OnStarted() override;
    void OnLateUpdate() override;
};
