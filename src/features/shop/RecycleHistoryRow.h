#pragma once

#include "core/records/PresentBoxItem.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiTextCountIcon;

// What went or came, when, and for how many recycle points.
class RecycleHistoryRow : public Component {
public:
    Handle<Image> icon;
    Handle<Text> count, date;
    Handle<Object> decos;  // the green ground behind a deco; none where there are only decos
    Handle<UiTextCountIcon> cost;

    void Init(const PresentBoxItem& thing, std::int64_t at, int points);
};
