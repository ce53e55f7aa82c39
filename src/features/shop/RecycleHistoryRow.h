#pragma once

#include "core/records/PresentBoxItem.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiTextCountIcon;

// A row of the recycling history: what was recycled or bought, when, and for how many recycle points.
class RecycleHistoryRow : public Component {
public:
    Handle<Image> icon;
    Handle<Text> count, date;
    Handle<Object> decos;  // green background behind a deco; none in lists that have only decos
    Handle<UiTextCountIcon> cost;

    void Init(const PresentBoxItem& thing, std::int64_t at, int points);
};
