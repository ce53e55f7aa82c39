#include "app/SpriteDirectory.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "ui/popups/PopupManager.h"

// A pair is an id and a count.
static Ref<Sprite> pictureOf(SpriteGroupType type, const List<int>& pair) {
    return SpriteDirectory::Instance()->GetGroupSprite(type, pair[0]);
}
static std::string countOf(const List<int>& pair) { return formatAmount(pair[1]); }

UiIconTextPair::Data PopupManager::CreateItemPairCoinData(const std::string& count, bool countTextRed) {
    return {SpriteDirectory::Instance()->GetSingleSprite(SpriteSingleType::COIN), "", count, countTextRed};
}
UiIconTextPair::Data PopupManager::CreateItemPairCoinData(int count, bool countTextRed) {
    return CreateItemPairCoinData(formatAmount(count), countTextRed);
}
UiIconTextPair::Data PopupManager::CreateItemPairJewelData(const std::string& count, bool countTextRed) {
    return {SpriteDirectory::Instance()->GetSingleSprite(SpriteSingleType::JEWEL), "", count, countTextRed};
}
UiIconTextPair::Data PopupManager::CreateItemPairJewelData(int count, bool countTextRed) {
    return CreateItemPairJewelData(formatAmount(count), countTextRed);
}

UiIconTextPair::Data PopupManager::CreateItemPairDecoData(const List<int>& deco, bool showDecoName,
                                                          bool countTextRed) {
    std::string name = showDecoName ? LocalizeHolder::INSTANCE->GetDecoName(deco[0]) : "";
    return {pictureOf(SpriteGroupType::DECO_THUMB, deco), name, countOf(deco), countTextRed, true};
}

UiIconTextPair::Data PopupManager::CreateItemPairItemData(const List<int>& item, bool countTextRed) {
    return {pictureOf(SpriteGroupType::ITEM, item), "", countOf(item), countTextRed};
}

List<UiIconTextPair::Data> PopupManager::CreateItemPairItemDatas(const List<List<int>>& items,
                                                                 bool countTextRed) {
    List<UiIconTextPair::Data> lines;
    for (const List<int>& item : items) lines.add(CreateItemPairItemData(item, countTextRed));
    return lines;
}
