#pragma once

#include "app/SpriteGroup.h"
#include "core/SingletonComponent.h"
#include "core/records/PresentType.h"
#include "engine/base/Map.h"

// Finds the picture of whatever has an id: an item, a deco, a card, a customer. Pictures are named by kind
// and id, such as item_12, unless `spriteGroups` has another pattern for the kind. All functions return null
// where there is no picture.
class SpriteDirectory : public SingletonComponent<SpriteDirectory> {
public:
    List<Ref<SpriteGroup>> spriteGroups;

    Ref<Sprite> GetSingleSprite(SpriteSingleType type) const;
    Ref<Sprite> GetGroupSprite(SpriteGroupType type, int id) const;
    Ref<Sprite> GetGroupSprite(SpriteGroupType type, int id, Lang lang) const;
    Ref<Sprite> GetGroupSprite(SpriteGroupType type, int id, const std::string& suffix) const;
    Ref<Sprite> GetGroupSprite(SpriteGroupType type, int id, const std::string& suffix, Lang lang) const;
    Ref<Sprite> GetPresentSprite(PresentType type, int id) const;  // of a reward; null for clovers
    static Ref<Sprite> LoadCardSprite(int id);                     // none while the cards aren't downloaded
    static Ref<Sprite> GetCharaTalkIconSprite();

    void OnCreated() override;

private:
    const SpriteGroup& FindGroup(SpriteGroupType type) const;
    mutable Map<SpriteGroupType, Ref<SpriteGroup>> groups;
};
