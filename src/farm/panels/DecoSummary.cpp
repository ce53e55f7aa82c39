#include "farm/panels/DecoSummary.h"

#include "app/SpriteDirectory.h"
#include "core/Rarity.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "farm/panels/UiCharIcons.h"

COMPONENT(DecoSummary, Component)
FIELDS(DecoSummary, icon, rarityIcon, itemName, soundMark, charIcons)

void DecoSummary::Init(int decoId) {
    const Deco& deco = *DecoHolder::INSTANCE->FindById(decoId);
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    icon->sprite = sprites.GetGroupSprite(SpriteGroupType::DECO_THUMB, decoId);
    rarityIcon->object.show(deco.rarity >= Rarity::RARE);
    rarityIcon->sprite = sprites.GetGroupSprite(SpriteGroupType::RARITY_ICON, deco.rarity);
    itemName->text = LocalizeHolder::INSTANCE->GetDecoName(decoId);
    soundMark->show(bool(DecoCharaLinkSeHolder::INSTANCE->FindByDecoId(decoId)));
    charIcons->Init(UiCharIcons::GetVisibleIcons(deco.link_chara));
}
