#include "farm/grid/FarmExpansion.h"

#include "app/SEManager.h"
#include "core/Shortage.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "core/services/FarmCharacters.h"
#include "core/tables/CharaHolder.h"
#include "core/tables/ExpansionCostHolder.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/characters/CharacterManager.h"
#include "farm/decos/Effect.h"
#include "farm/decos/EffectManager.h"
#include "farm/grid/ExpansionTile.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"
#include "farm/panels/ExpansionCheckContent.h"
#include "farm/services/FarmStories.h"
#include "farm/services/ShortagePurchase.h"
#include "net/NetworkManager.h"
#include "net/services/Attribution.h"
#include "net/wire/FarmApi.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(FarmExpansion, Component)
FIELDS(FarmExpansion, grid, onDockUnlockTileOpen)

static int shovelId() { return setting("farm_expansion_item_id"); }

// ---- The question
void FarmExpansion::Expansion(Handle<ExpansionTile> tile) {
    auto popups = PopupManager::Instance();
    if (!tile->IsExtendedAdjacent()) {
        auto popup = popups->CreateOkPopup();
        popup->SetTitleFromKey("farm_title_expansion_failed");
        popup->SetBodyTextFromKey("farm_mes_expansion_unreached");
        return;
    }
    // The status bar may show a level that the player hasn't taken yet: nothing can be bought with that one.
    if (!UserDataManager::CanExpandAtLevel()) {
        auto popup = popups->CreatePopup(findTemplate("ExpansionLevelPopup")->get<UiOkPopup>(), true);
        popup->SetTitleFromKey("farm_title_expansion_failed");
        popup->SetBodyTextFromKey("farm_mes_expansion_Insufficient_level",
                                  UserDataManager::GetExpansionUnlockLevel());
        return;
    }
    auto popup = popups->CreatePopup(findTemplate("ExpansionPopup")->get<UiYesNoPopup>(), true);
    popup->SetTitleFromKey("farm_title_expansion");
    popup->SetButtonTextFromKey("farm_button_expansion", "common_cancel");
    popup->SetUp({this, [this, tile] { ExpansionProcess(tile); }}, {});
    popup->object.get<ExpansionCheckContent>()->SetCost(UserDataManager::GetExpansionCost(),
                                                        ExpansionCostHolder::INSTANCE->GetExpansionItemNum());
}

// ---- The purchase. It is called again when the player has bought what was missing, perhaps more than once.
void FarmExpansion::ExpansionProcess(Handle<ExpansionTile> tile) {
    if (!tile || grid->Records().IsExpanded(tile->area->id)) return;
    int coins = UserDataManager::GetExpansionCost();
    int shovels = ExpansionCostHolder::INSTANCE->GetExpansionItemNum();
    if (OfferShortage(tile, coins, shovels)) return;

    if (Handle<DecoObject> deco = tile->ExpansionDeco()) {
        deco->SetSortingOrder();
        deco->SetTouchEnable(true);
        grid->MoveDecoTileChange(deco);
    }
    Pay(*tile, coins, shovels);
    Open(*tile);
    TellStories(*tile);
}

bool FarmExpansion::OfferShortage(Handle<ExpansionTile> tile, int coins, int shovels) {
    Map<int, int> needed;
    needed.set(shovelId(), shovels);
    Shortage missing = Shortage::Of(needed, coins);
    if (!missing) return false;
    service<ShortagePurchase>().Offer(missing.items, missing.coins,
                                      {this, [this, tile] { ExpansionProcess(tile); }});
    return true;
}

void FarmExpansion::Pay(const ExpansionTile& tile, int coins, int shovels) {
    UserDataManager::SetExpansionId(tile.area->id);
    UserDataManager::UseCoin(coins);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    if (shovels) {
        UserDataManager::UseItem(shovelId(), shovels);
        status->UpdateItem(shovelId());
    }
    ExpandFarmReq request;
    request.updatedStatus = status->ConvertToHash();
    request.expansionId = tile.area->id;
    if (auto network = NetworkManager::Instance()) network->ExpandGarden(request);
    // This area cost no shovels, but the next one does.
    if (!shovels && ExpansionCostHolder::INSTANCE->GetExpansionItemNum())
        service<Attribution>().SendUseShovelFromNextExpansionEvent();
}

void FarmExpansion::Open(const ExpansionTile& tile) {
    auto sparkle = EffectManager::CreateEffect({.effectType = EffectType::KirakiraSplash,
                                                .parent = grid->object,  // the tile itself is removed
                                                .sortingOrder = tile.GetSortingOrder() + 1,
                                                .sortingLayer = SortingLayer::MoveLayer,
                                                .isLoop = false});
    if (sparkle) sparkle->object.moveWorld(tile.object.world());
    SEManager::Play(SE_TRACK::RANK_UP_ANIM);
    grid->RemoveExpansionTile(tile);
}

// ---- Who comes, and what is told
void FarmExpansion::TellStories(const ExpansionTile& tile) {
    if (onDockUnlockTileOpen && tile.GetGridX() == SettingHolder::INSTANCE->GetDockUnlockGridX())
        onDockUnlockTileOpen->Raise();
    if (!BringCharacter(tile)) QueueStories(*tile.area);
    if (UserDataManager::GetExpansionHash().size() >= setting("extend_count_to_show_special_talk"))
        service<FarmStories>().DoEvent(setting("extend_special_talk_event_group_id"));
}
List<int> FarmExpansion::StoriesOf(const ::Expansion& area) {
    Ref<ProductionBase> facility = ProductionBaseHolder::INSTANCE->FindById(area.deco_id);
    bool hasTree = facility && facility->type == ProductionType::Tree;
    List<int> stories;
    for (int group : {area.event_script_group_id, hasTree ? setting("basket_help_event_group_id") : 0})
        if (group > 0) stories.add(group);
    return stories;
}
void FarmExpansion::QueueStories(const ::Expansion& area) {
    for (int group : StoriesOf(area)) service<FarmStories>().QueueEvent(group);
    service<FarmStories>().DoQueuedEvents();
}

// Some characters come with a certain tree. Returns whether one has come: then the land's stories are only
// told if it is Hazelmote.
bool FarmExpansion::BringCharacter(const ExpansionTile& tile) {
    auto manager = CharacterManager::Instance;
    int decoId = tile.area->deco_id;
    if (!manager || !decoId) return false;
    int count = 0;
    for (const Ref<TileData>& data : grid->Records().Tiles()) count += data->decoId == decoId;
    Ref<Chara> chara = CharaHolder::INSTANCE->FindAll().find([&](const Ref<Chara>& each) {
        return each->appearance_condition_deco_id == decoId && each->appearance_condition_deco_count == count;
    });
    if (!chara) return false;
    manager->RefreshWalkingCharacter(chara, tile.GetGrid());
    if (chara->id == FarmCharacters::HAZELMOTE) {
        QueueStories(*tile.area);
        service<Attribution>().SendHazmoEvent();
    }
    return true;
}
