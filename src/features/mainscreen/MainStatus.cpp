#include "features/mainscreen/MainStatus.h"

#include <algorithm>

#include "core/CountDirectory.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "engine/scene/Motion.h"
#include "engine/scene/Tween.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/AutoPopup.h"
#include "features/mainscreen/LevelUpPopup.h"
#include "features/mainscreen/MainPages.h"
#include "features/mainscreen/UIFarmArea.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"

COMPONENT(MainStatus, Component)
FIELDS(MainStatus, canvas, levelText, expText, coinText, jewelText, nextExpGaugeMask, nextTextObject,
       onUILevelChange, onUICoinCountChange, onUIJewelCountChange)
HANDLERS(MainStatus, OpenJewelShop, ShowProfileArea)

Handle<MainStatus> MainStatus::Instance;

void MainStatus::OnCreated() {
    Instance = this;
    gaugeSize = nextExpGaugeMask->rect().size.x;
    defaultCanvasSortingOrder = canvas->order;
    RefreshLevelJewelCoin();
}
void MainStatus::OnStarted() { start(OpenAutoPopups()); }

void MainStatus::RefreshLevelJewelCoin() {
    level = CountDirectory::GetPlayerLevel();
    coinNum = CountDirectory::GetCoinCount();
    jewelNum = CountDirectory::GetJewelCount();
    nextExp = UserDataManager::GetExpToNextLevel();
    ShowCounts();
    ShowExp();
}

// ---- The counts
void MainStatus::AddStatus(StatusType type, int amount) {
    switch (type) {
        case StatusType::Coin: return AddCoin(amount);
        case StatusType::Jewel: return AddJewel(amount);
        case StatusType::Xp: return AddExp(amount);
        case StatusType::Level: return;  // it follows the experience
    }
}

static int added(int count, int amount, int limit) {
    return int(std::min<std::int64_t>(std::int64_t(count) + amount, limit));
}
static void raise(const Ref<GameEventIntInt>& event, int count) {
    if (event) event->Raise(-1, count);
}
// The picture beside a count hops when something arrives there.
static void welcome(const Handle<Text>& count) {
    Handle<Object> icon = count->object.parent()->find("Icon");
    if (icon->scale.x < 1.01f) tween().run(icon, 0.3f, punch(icon, {0.2f, 0.2f}));
}
void MainStatus::AddCoin(int amount) {
    if (amount > 0) welcome(coinText);
    coinNum = std::max(added(coinNum, amount, MaxDirectory::COIN_UPPER_LIMIT()), 0);
    ShowCounts();
    raise(onUICoinCountChange, coinNum);
}
// Jewels can be spent while their icons are still flying here: `jewelNum` is below 0 until they land, and 0
// is shown. Coins can't (core/Shortage.h).
void MainStatus::AddJewel(int amount) {
    if (amount > 0) welcome(jewelText);
    jewelNum = added(jewelNum, amount, MaxDirectory::JEWEL_UPPER_LIMIT());
    ShowCounts();
    raise(onUIJewelCountChange, jewelNum);
}
void MainStatus::ShowCounts() {
    levelText->text = std::to_string(level);
    coinText->text = formatAmount(coinNum);
    jewelText->text = formatAmount(std::max(jewelNum, 0));
}

// ---- Experience and levels
static Ref<Level> levelAfter(int level) { return LevelHolder::INSTANCE->FindById(level + 1); }

void MainStatus::AddExp(int amount) {
    Ref<::Level> next = levelAfter(level);
    if (!next) return;
    if (amount > 0) welcome(expText);
    int before = level;
    for (nextExp -= amount; next && nextExp <= 0;) {
        LevelUpPopup::CreateLevelupPopup(++level);
        next = levelAfter(level);
        if (next) nextExp += next->xp;
    }
    ShowCounts();
    ShowExp();
    if (level != before && onUILevelChange) onUILevelChange->Raise();
}
void MainStatus::ShowExp() {
    Ref<::Level> next = levelAfter(level);
    nextTextObject->show(bool(next));
    expText->text = next ? formatAmount(std::max(nextExp, 0)) : "MAX";
    float done = next && next->xp ? float(next->xp - nextExp) / float(next->xp) : 1;
    nextExpGaugeMask->resize({gaugeSize * std::clamp(done, 0.f, 1.f), nextExpGaugeMask->rect().size.y});
}

// ---- What may be shown from time to time
// Popups that can wait don't interrupt a player who chooses seeds, moves a deco or watches rewards arrive.
static bool isFarmerBusy() {
    Handle<FarmEvent> farm = FarmEvent::Instance;
    auto rewards = MoveIconLayer::Instance();
    return (farm && !farm->CompareMode(FarmMode::NONE)) || (rewards && rewards->IsMoving());
}
Routine MainStatus::OpenAutoPopups() {
    constexpr float INTERVAL = 5, FIRST_PEACE = 120;
    constexpr int FIRST = int(AutoPopup::LoginBonus), END = int(AutoPopup::Max);
    float peace = 0;  // after the tutorial, newcomers have the farm to themselves for a while
    int turn = FIRST;
    for (;;) {
        co_await seconds(INTERVAL);
        AddExp(0);  // opens the LevelUpPopup again if the game was closed before the player saw it
        peace = service<TutorialState>().IsTutorial() ? FIRST_PEACE : peace - INTERVAL;
        if (peace > 0 || isFarmerBusy()) continue;
        co_await until(PopupManager::IsCalm);
        if (isFarmerBusy()) continue;
        // One popup at a time, each kind in turn: one that is still due afterwards can't keep back the
        // others.
        while (turn < END && !showAutoPopup(AutoPopup(turn++))) {}
        if (turn == END) turn = FIRST;
    }
}

// ---- The bar itself
void MainStatus::SetCanvasSortingOrder(int order) { canvas->order = order; }
void MainStatus::ResetCanvasSortingOrder() { canvas->order = defaultCanvasSortingOrder; }
void MainStatus::SetCanvasGraphicRaycasterEnabled(bool enabled) { canvas->touchable = enabled; }
void MainStatus::ShowDuring(const Handle<UiPopupScript>& dialog, const Handle<Object>& covered) {
    constexpr int OVER_ALL_POPUPS = 1001;
    ++dialogs;
    SetCanvasSortingOrder(OVER_ALL_POPUPS);
    SetCanvasGraphicRaycasterEnabled(false);
    if (covered) covered->hide();
    dialog->onCloseEvent.add({this, [this, covered] {
                                  if (--dialogs) return;  // another dialog is still open
                                  if (covered) covered->show();
                                  ResetCanvasSortingOrder();
                                  SetCanvasGraphicRaycasterEnabled(true);
                              }});
}

void MainStatus::OpenJewelShop() {
    if (!service<TutorialState>().IsTutorial()) MainPages::GotoJewelShop();
}
void MainStatus::ShowProfileArea() {
    if (!service<TutorialState>().IsTutorial()) UIFarmArea::Instance->ShowProfileArea();
}
