#include "features/mainscreen/LevelUps.h"

#include "core/EventList.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/rewards/MoveIconLayer.h"

static int decoOf(const Level& level) { return level.lvup_field ? Deco::ID_HATAKE : level.lvup_deco; }

static void tellServer(const Level& level) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    if (int deco = decoOf(level)) status->UpdateDeco(deco);
    LevelUpReq request;
    request.newLv = level.id;
    request.updatedStatus = status->ConvertToHash();
    auto network = NetworkManager::Instance();
    network->IncreasePlayerLevel(
        request, {{network, [id = level.id] { EventList::Raise(&EventList::OnLevelUpPopupClose, id, 0); }}});
}

static void take(int id, Vec2 from) {
    Ref<Level> level = LevelHolder::INSTANCE->FindById(id);
    int deco = decoOf(*level), before = deco ? UserDataManager::GetDecoCount(deco) : 0;
    UserDataManager::CheckLevelUp(true);
    if (UserDataManager::GetLevel() != id) return;
    tellServer(*level);
    List<MoveIconData> icons{{.num = level->lvup_jewel, .type = MoveIconType::Jewel, .startPosition = from}};
    if (deco)
        icons.add({.itemId = deco,
                   .num = UserDataManager::GetDecoCount(deco) - before,
                   .type = MoveIconType::Deco,
                   .startPosition = from});
    MoveIconLayer::Instance()->MoveIcon(icons);
}

void LevelUps::Celebrate(int level) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    auto popup = PopupManager::Instance()->CreatePopup<UiOkPopup>(false);
    popup->SetTitle(texts.GetText("status_level_up_title"));
    popup->SetBodyText(texts.GetText("status_level_up_mes", level));
    popup->SetUp({popup, [popup, level] { take(level, popup->object.center()); }});
}
