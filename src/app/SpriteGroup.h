#pragma once

#include <string>

#include "app/SpriteGroupType.h"
#include "core/records/Lang.h"
#include "engine/base/List.h"
#include "engine/draw/Sprite.h"

// How a language names its own versions of a group's pictures: "{0}_ja". Where one is missing, the English
// picture is shown.
struct SpriteGroupAtlas {
    Lang lang = Lang::EN;
    std::string nameFormat = "{0}";
};

// How the pictures of a kind are named. In the pattern "item_###", the id takes the place of the ###, with
// leading zeroes if it has fewer digits.
struct SpriteGroup {
    SpriteGroupType type = SpriteGroupType::INVALID;
    std::string nameFormat;
    bool trimZeroesInFrontOfId = false;
    List<SpriteGroupAtlas> spriteTypeAtlases;
    List<int> exceptionIds;  // these have no picture

    Ref<Sprite> GetSprite(int id, const std::string& suffix, Lang lang) const;
    std::string GetSpriteName(int id) const;

private:
    const SpriteGroupAtlas* FindAtlas(Lang lang) const;
};
