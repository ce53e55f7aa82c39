#include "features/mainscreen/LevelUpPopup.h"

#include "app/BGMManager.h"
#include "app/OfferwallUtil.h"
#include "app/SEManager.h"
#include "app/SpriteDirectory.h"
#include "core/EventList.h"
#include "core/LevelRise.h"
#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/services/TutorialState.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"
#include "farm/services/FarmStories.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/AutoPopup.h"
#include "features/mainscreen/LevelNews.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "scenes/MainScene.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"

FIELDS(LevelUpPopup::Reward, row, picture, text)
COMPONENT(LevelUpPopup, Component)
FIELDS(LevelUpPopup, window, beforeLevelText, afterLevelText, levelupAnimation, medal, badge, badgeOverWindow,
       number, jewel, deco, profileIcon, decoAreaHeader, newDecoArea, content, openDecoIcon, openCropIcon,
       onLevelUpPopupOpen)
HANDLERS(LevelUpPopup, Close)

void LevelUpPopup::CreateLevelupPopup(int level) {
    auto manager = PopupManager::Instance();
    if (auto open = manager->GetPopup<LevelUpPopup>())
        return open->object.get<LevelUpPopup>()->AddQueue(level);
    manager->CreatePopup<LevelUpPopup>(false)->SetUp(level);
}

// The object stays active from the first level to the last, so that no other popup comes between them.
Routine LevelUpPopup::Celebrate() {
    for (;;) {
        co_await AwaitItsMoment();
        co_await Announce();
        co_await until([this] { return isTaken; });
        co_await TakeLevel();
        co_await TellStory();
        if (!levelQueue.size()) break;
        int next = levelQueue[0];
        levelQueue.removeAt(0);
        SetUp(next);
    }
    Finish();
}
void LevelUpPopup::Finish() {
    FarmEvent::Instance->ResetFarmParam();
    object.get<UiPopupScript>()->Close();
    if (isReviewDue) MainScene::INSTANCE->RequestStoreReview();
    showAutoPopup(AutoPopup::WelcomePacks);
}

void LevelUpPopup::AddQueue(int next) {
    if (next > (levelQueue.size() ? levelQueue[levelQueue.size() - 1] : level)) levelQueue.add(next);
}

// ---- What it shows
void LevelUpPopup::SetUp(int to) {
    static const List<int> reviewLevels{8, 14, 20, 28};
    level = to;
    isTaken = false;
    isReviewDue |= reviewLevels.has(level);
    beforeLevelText->text = std::to_string(level - 1);
    afterLevelText->text = std::to_string(level);
    ShowRewards();
    ShowNews();
    SetVisible(false);
}
void LevelUpPopup::SetVisible(bool isVisible) {
    object.get<UiPopupScript>()->SetInSight(isVisible);
    object.get<Canvas>()->alpha = 1;
}

static Ref<Sprite> pictureOf(PresentType type, int id) {
    return SpriteDirectory::Instance()->GetPresentSprite(type, id);
}
void LevelUpPopup::ShowRewards() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    const Level& gives = *LevelHolder::INSTANCE->FindById(level);
    jewel.row->show(gives.lvup_jewel > 0);
    jewel.text->text = texts.GetText("common_number", gives.lvup_jewel);

    Level::DecoGift given = gives.GivenDeco();
    deco.row->show(given.id > 0);
    if (given.id) {
        deco.picture->sprite = pictureOf(PresentType::DECO, given.id);
        deco.text->text = texts.GetDecoName(given.id);
        if (given.count > 1) deco.text->text += " " + texts.GetText("common_number", given.count);
    }

    int icon = gives.lvup_profile_icon;
    profileIcon.row->show(icon > 0);
    if (icon) profileIcon.picture->sprite = pictureOf(PresentType::PROFILE_ICON, icon);
    profileIcon.text->text = texts.GetText("common_profile_icon");
}

static void addIcon(const Handle<Object>& icon, PresentType type, int id) {
    icon->find("Picture")->get<Image>()->sprite = pictureOf(type, id);
    icon->find("Name")->get<Text>()->text = LocalizeHolder::INSTANCE->GetPresentTypeOrName(type, id);
}
void LevelUpPopup::ShowNews() {
    for (auto& before : content->children()) destroyNow(before);
    LevelNews news(level);
    for (int crop : news.crops) addIcon(instantiate(openCropIcon, content), PresentType::ITEM, crop);
    for (int id : news.decos) addIcon(instantiate(openDecoIcon, content), PresentType::DECO, id);
    ArrangeNews();
    bool isAny = content->childCount() > 0;
    decoAreaHeader->show(isAny);
    newDecoArea->show(isAny);
    content->moveLocal({0, 0});
}

// A short screen has no room for a third row: nine or ten cards stand closer there, five in each row.
void LevelUpPopup::ArrangeNews() {
    constexpr int ROWS = 2, USUAL = 4, CLOSE = 5;
    constexpr float CLOSE_WIDTH = 115, ROOM_FOR_THREE = 1270;
    int count = content->childCount();
    bool isShort = object.rect().size.y < ROOM_FOR_THREE;
    bool isClose = isShort && count > ROWS * USUAL && count <= ROWS * CLOSE;
    content->get<AutoLayout>()->columns = isClose ? CLOSE : USUAL;
    if (isClose)
        for (auto& each : content->children()) each->size.x = CLOSE_WIDTH;
}

// ---- The announcement
// Waits until the player has finished arranging the farm, as a deco in hand would be lost, and until other
// rewards have arrived. It also waits for a pause in the player's taps, but not in the tutorial, where they
// go on.
Routine LevelUpPopup::AwaitItsMoment() {
    auto popups = PopupManager::Instance();
    co_await until([popups] {
        const FarmEvent& farm = *FarmEvent::Instance;
        return popups->CanOpenNonInteractivePopup(false, 0, false) &&
               (PopupManager::IsCalm() || service<TutorialState>().IsTutorial()) &&
               !MoveIconLayer::Instance()->IsMoving() && !farm.CompareMode(FarmMode::DECO_MOVE) &&
               !farm.CompareMode(FarmMode::FARM_EDIT);
    });
}

Routine LevelUpPopup::Announce() {
    if (onLevelUpPopupOpen) onLevelUpPopupOpen->Raise();
    FarmEvent::Instance->ResetFarmParam();
    SetVisible(true);
    window->hide();
    levelupAnimation->show();
    levelupAnimation->get<Canvas>()->alpha = 1;
    auto canvas = object.get<Canvas>();
    canvas->alpha = 0;
    tween().to(canvas, &Canvas::alpha, 1, 0.25f);
    PlayJingle();
    Wait landing = badge->play("levelup");
    co_await TurnNumber();
    co_await landing;
    co_await MoveBadgeToWindow();
    levelupAnimation->hide();
}

// The old number lands with the badge, and turns into the new one.
Routine LevelUpPopup::TurnNumber() {
    Object& turning = number->object;
    number->text = std::to_string(level - 1);
    turning.scale = {0, 0};
    co_await seconds(0.4f);
    turning.scale = {2.4f, 2.4f};
    co_await tween().to(turning, &Object::scale, {1, 1}, 0.32f).ease(Ease::InQuad);
    co_await seconds(0.35f);
    co_await tween().to(turning, &Object::scale, onlyX(0), 0.12f).ease(Ease::InQuad);
    number->text = std::to_string(level);
    co_await tween().to(turning, &Object::scale, {1, 1}, 0.35f).ease(Ease::OutBack);
}

Routine LevelUpPopup::MoveBadgeToWindow() {
    Vec2 from = medal->position, size = medal->scale;
    window->show();
    window->get<AutoLayout>()->layout();
    LetGiftsPop();
    auto canvas = window->get<Canvas>(), light = levelupAnimation->get<Canvas>();
    canvas->alpha = 0;
    Vec2 to = levelupAnimation->toOwn(badgeOverWindow->world());
    co_await tween()
        .to(medal, &Object::position, to, 0.35f)
        .ease(Ease::InOutQuad)
        .with(medal, &Object::scale, {1, 1}, 0.35f)
        .ease(Ease::InOutQuad)
        .to(canvas, &Canvas::alpha, 1, 0.2f)
        .to(light, &Canvas::alpha, 0, 0.2f);  // the window has a light of its own
    medal->position = from;
    medal->scale = size;
}

void LevelUpPopup::LetGiftsPop() {
    List<Handle<Object>> gifts{jewel.row, deco.row, profileIcon.row};
    for (auto& each : content->children()) gifts.add(each);
    float wait = 0.5f;  // until the window can be seen
    for (Handle<Object>& gift : gifts) {
        if (!gift->shown()) continue;
        for (auto& part : gift->children()) {  // not the row itself, which keeps its place in the layout
            part->scale = {0, 0};
            tween().wait(wait).to(part, &Object::scale, {1, 1}, 0.3f).ease(Ease::OutBack);
        }
        wait += 0.08f;
    }
}

// The music pauses during the jingle, and fades in afterwards.
void LevelUpPopup::PlayJingle() {
    auto music = BGMManager::Instance();
    if (music->CurrentTrack() == BGM_TRACK::MAIN) music->Pause();
    resumingMusic.stop();
    SEManager::Play(SE_TRACK::LEVEL_UP, {this, [this] { resumingMusic = start(ResumeMusic()); }});
}
Routine LevelUpPopup::ResumeMusic() {
    co_await seconds(2);
    auto music = BGMManager::Instance();
    if (music->CurrentTrack() == BGM_TRACK::TALK) co_return;
    music->UnPause();
    music->FadeIn(1);
}
void LevelUpPopup::OnDestroyed() {
    if (auto music = BGMManager::Instance()) music->UnPause();
}

// ---- The OK
void LevelUpPopup::Close() {
    if (!levelupAnimation->shown()) isTaken = true;
}

// The gifts fly while the request is under way; only if that takes longer, a loading display appears.
Routine LevelUpPopup::TakeLevel() {
    // The status bar has announced the level; only the player's state decides whether it is due.
    LevelRise rise;
    if (!rise.IsDue() || rise.next->id != level) co_return;
    InputBlock block("levelup", BlockLayer::Type::None);
    Ref<UpdatedStatus> status = rise.Do();
    LevelUpReq request;
    request.newLv = level;
    request.updatedStatus = status->ConvertToHash();
    ServerReply reply = NetworkManager::Instance()->IncreasePlayerLevel(request);
    FlyRewards(*status);
    auto canvas = object.get<Canvas>();
    co_await tween().to(canvas, &Canvas::alpha, 0, 0.25f);
    SetVisible(false);

    Tween patience = tween().wait(2);
    co_await until([reply, patience] { return reply.over() || !patience.running(); });
    if (!reply.over()) block = InputBlock("levelup");
    co_await reply;
    if (!reply.ok()) {  // the game returns to the title, and this routine ends with the popup
        object.get<UiPopupScript>()->Close();
        co_await nextFrame();
    }
    EventList::Raise(&EventList::OnLevelUpPopupClose, level, 0);
    OfferwallUtil::SetUserLevel(level);
    co_await until([] { return !MoveIconLayer::Instance()->IsMoving(); });
    co_await block.ReleaseAndWait();
}

void LevelUpPopup::FlyRewards(const UpdatedStatus& taken) const {
    const Level& gave = *LevelHolder::INSTANCE->FindById(level);
    Level::DecoGift given = gave.GivenDeco();
    List<MoveIconData> icons;
    auto fly = [&icons](const Reward& from, MoveIconType type, int id, int amount) {
        icons.add({.itemId = id,
                   .num = amount,
                   .type = type,
                   .moveType = MoveIconData::MoveType::Production,
                   .startPosition = from.picture->object.center()});
    };
    fly(jewel, MoveIconType::Jewel, 0, gave.lvup_jewel);
    fly(deco, MoveIconType::Deco, given.id, given.count);
    if (int icon = gave.lvup_profile_icon) {
        if (taken.profileIcons.has(icon))
            fly(profileIcon, MoveIconType::ProfileIcon, icon, 1);
        else  // the player had it already, and got experience instead
            fly(profileIcon, MoveIconType::Xp, 0, MaxDirectory::PROFILE_ICON_TO_XP());
    }
    MoveIconLayer::Instance()->MoveIcon(icons);
}

Routine LevelUpPopup::TellStory() {
    int story = LevelHolder::INSTANCE->FindById(level)->event_script_group_id;
    if (!story || service<TutorialState>().IgnoresEvents()) co_return;
    isStoryOver = false;
    if (!service<FarmStories>().DoEvent(story, {this, [this] { isStoryOver = true; }})) co_return;
    resumingMusic.stop();
    co_await until([this] { return isStoryOver; });
}
