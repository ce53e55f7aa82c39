#pragma once

#include "engine/scene/Component.h"

class PointBonusContents;

// Lists the decos and dresses that bring bonus points at the current picnic, the best first.
class UiPicnicBonusContentsPopup : public Component {
public:
    Handle<Object> contentEmptyText;
    Handle<Object> decosSegmentStart, decosGridLayoutGroup;
    Handle<Object> dressesNormalSegmentStart, dressesGridLayoutGroup;
    Handle<PointBonusContents> pointBonusContentsTemplate;

    void OnCreated() override;

private:
    void AddContentToList(const List<int>& points, bool isDeco);
};
