#include "Rewards.h"

#include "Rules.h"
#include "core/BoxOdds.h"
#include "core/UserDataManager.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/CharaHolder.h"
#include "core/tables/CharaTalkHolder.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "engine/base/Random.h"

// If no deco of the drawn rarity is open to the player yet, draws one of the nearest rarity.
int Rewards::drawDeco(int rarityPromise) {
    int drawn = BoxOdds::RarityOf(randomInt(0, BoxOdds::WHOLE), rarityPromise);
    for (int away = 0; away < Rarity::ULTRA_RARE; ++away)
        for (int rarity : {drawn - away, drawn + away})
            if (List<Ref<Deco>> decos = BoxOdds::FindDecos(rarity); decos.size())
                return decos[randomInt(0, decos.size())]->id;
    throw Error("no deco is open to players of level " + std::to_string(UserDataManager::GetLevel()));
}

List<Ref<PresentBoxItem>> Rewards::drawBox(int boxId) {
    Ref<Box> box = BoxHolder::INSTANCE->FindKindOf(boxId);
    List<Ref<PresentBoxItem>> items;
    auto add = [&items](PresentType type, int code, int amount) {
        if (amount > 0) items.add(make<PresentBoxItem>(amount, code, type));
    };
    Box::Coins coins = box->CalcCoinMinMax(UserDataManager::GetLevel());
    add(PresentType::COIN, 0, randomInt(coins.min, coins.max + 1));
    add(PresentType::JEWEL_FREE, 0, randomInt(box->jewel_min, box->jewel_max + 1));
    for (int i = 0; i < box->deco_num; ++i) add(PresentType::DECO, drawDeco(i ? 0 : box->rarity_promise), 1);
    if (randomInt(0, 100) < box->item1) add(PresentType::ITEM, FoodFunctionUpgrade::GetHammerItemId(), 1);
    add(PresentType::ITEM, FoodFunctionUpgrade::GetOreItemId(), box->item2_fixed_count);
    return items;
}

List<Ref<PresentBoxItem>> Rewards::openBox(int boxId) {
    List<Ref<PresentBoxItem>> items = drawBox(boxId);
    UserDataManager::AddOpenedBox(items);
    return items;
}

// False for what the player has already, and for stories of characters who haven't come to the farm yet.
bool Rewards::isWorthGiving(PresentType type, int code) {
    if (UserDataManager::HasAlready(type, code)) return false;
    if (type != PresentType::CHARA_TALK) return true;
    int talk = EventScriptHolder::INSTANCE->GetEventGroupIdOfCharaTalkStartEventSpecifiedId(code);
    for (const Ref<CharaTalk>& line : CharaTalkHolder::INSTANCE->GetSortedGroup(talk))
        if (Ref<Chara> speaker = CharaHolder::INSTANCE->FindById(line->talk_chara_id))
            if (!Rules::hasCome(*speaker)) return false;
    return true;
}
