#pragma once

#include "core/records/Lang.h"
#include "engine/base/List.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

struct LocalizedSprite {
    Ref<Sprite> sprite;
    Lang lang = Lang::EN;
};

// Shows another picture in some languages, for those with writing on them.
class UiLocalizedImage : public Component {
public:
    List<LocalizedSprite> localizedSprites;
    void OnStarted() override;
};
