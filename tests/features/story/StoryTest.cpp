#include "GameStage.h"
#include "app/BGMManager.h"
#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/CharaTalkHolder.h"
#include "core/tables/EventScriptHolder.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "farm/characters/Character.h"
#include "farm/characters/CharacterManager.h"
#include "farm/services/FarmStories.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/MainPages.h"
#include "features/story/EventManager.h"
#include "features/story/StoryPopups.h"
#include "features/story/UiCharaTalkPopup.h"
#include "features/story/UiTextWindow.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/popups/UiPopupScript.h"

// Stories in the whole game, as the player sees them.
class StoryTest : public GameStage {
protected:
    static constexpr int CHICKENS = 3, BAKERY = 5, SHIPS = 22, FRUIT_TREES = 71, TUTORIAL = 1;
    static EventManager& Runner() { return *EventManager::Instance(); }

    // Reads whatever is open, a tap now and then, and returns all that was there to read.
    std::string ReadToEnd() {
        std::string read;
        for (int i = 0; i < 2000 && Runner().DoingEvent(); ++i) {
            for (const char* words :
                 {"UiTextWindow/Body", "TextWindow/Body", "NarrationWindow/Body", "Page/Body"})
                if (Handle<Object> seen = findSeen(words); seen && read.find(shownText(*seen)) == read.npos)
                    read += shownText(*seen) + "\n";
            for (const char* button : {"UiOkPopup/Ok", "BtnOk", "BtnNext"})
                if (Handle<Object> seen = findSeen(button); seen && tapObstacle(*seen).empty()) {
                    Tap(button);
                    break;
                }
            Tap(Vec2{360, 200});
        }
        return read;
    }
    std::string log;
    void Note(const std::string& what) { log += what + " "; }
};

TEST_F(StoryTest, AStoryIsToldOnceAndTheFarmGoesOn) {
    Open();
    EXPECT_TRUE(service<FarmStories>().DoEvent(CHICKENS, {&Runner(), [this] { Note("over"); }}));
    EXPECT_TRUE(WaitFor([] { return bool(findSeen("UiCharaTalkPopup")); }));
    EXPECT_TRUE(POMUInputModule::isUiOff == false);  // the talk itself can be touched
    EXPECT_NE(ReadToEnd().find("chicken coop"), std::string::npos);
    EXPECT_EQ(log, "over ");
    EXPECT_FALSE(POMUInputModule::isUiOff);
    EXPECT_TRUE(UserDataManager::CheckStoryHasBeenDone(CHICKENS));
    EXPECT_FALSE(service<FarmStories>().DoEvent(CHICKENS, {&Runner(), [this] { Note("never"); }}));
    Run(1);
    OpenAgain();  // the server knows it, too
    EXPECT_TRUE(UserDataManager::CheckStoryHasBeenDone(CHICKENS));
    EXPECT_EQ(log, "over ");
}

// The caller of a story that is refused goes on at once, and the running story doesn't change.
TEST_F(StoryTest, UnknownStoriesAndASecondOneAtATimeAreRefused) {
    Open();
    EXPECT_FALSE(Runner().DoEvent(9999)) << "there is no such story";
    EXPECT_FALSE(Runner().DoEvent(TUTORIAL, {}, true)) << "the player is past the tutorial";
    Runner().ignoreEvents = true;
    EXPECT_FALSE(Runner().DoEvent(CHICKENS));
    EXPECT_TRUE(Runner().DoEvent(CHICKENS, {}, true)) << "a forced story runs even if events are ignored";
    Runner().ignoreEvents = false;
    EXPECT_FALSE(Runner().DoEvent(SHIPS)) << "another story is running";
    ReadToEnd();
    EXPECT_FALSE(UserDataManager::CheckStoryHasBeenDone(SHIPS));
}

TEST_F(StoryTest, StoriesWaitForEachOther) {
    Open(R"({"stories": [3]})");
    Runner().QueueEvent(CHICKENS);  // told already
    Runner().QueueEvent(FRUIT_TREES);
    Runner().QueueEvent(SHIPS);
    Runner().DoQueuedEvents();
    Run(0.1f);
    EXPECT_EQ(shownText(*See("UiOkPopup/Title")), "A new look");
    ReadToEnd();
    Run(0.1f);
    ReadToEnd();
    EXPECT_TRUE(UserDataManager::CheckStoryHasBeenDone(SHIPS));
    EXPECT_TRUE(service<FarmStories>().DoEvent(
        4, {&Runner(), [this] { Note(Runner().DoEvent(BAKERY) ? "next" : "no"); }}))
        << "a story may begin the next one";
    ReadToEnd();
    ReadToEnd();
    EXPECT_EQ(log, "next ");
    EXPECT_TRUE(UserDataManager::CheckStoryHasBeenDone(BAKERY));
}

TEST_F(StoryTest, ASkipLeadsToTheEnd) {
    Open();
    Runner().DoEvent(BAKERY);
    EXPECT_TRUE(WaitFor([] { return bool(findSeen("TextWindow/Body")); }));
    Run(0.3f);  // in the middle of a line
    Tap("BtnSkip");
    EXPECT_TRUE(WaitFor([] { return !Runner().DoingEvent(); }));
    EXPECT_FALSE(findSeen("UiCharaTalkPopup"));
}

TEST_F(StoryTest, TheMusicFromBeforeTwoTalksReturnsAfterThem) {
    Open();
    auto music = BGMManager::Instance();
    music->Play(BGM_TRACK::CAVE);
    auto below = StoryPopups::CreateConversationPopup(), above = StoryPopups::CreateConversationPopup();
    EXPECT_EQ(music->CurrentTrack(), BGM_TRACK::TALK);
    for (auto& talk : {above, below}) talk->object.get<UiPopupScript>()->Close();
    EXPECT_EQ(music->CurrentTrack(), BGM_TRACK::CAVE);
}

// If another page is open, the farm is opened first. Steps that the game doesn't know are skipped.
TEST_F(StoryTest, AStoryOpensTheFarmAndSkipsUnknownSteps) {
    constexpr int STORY = 900, BRAMBLO = 1;
    Open();
    auto table = make<EventScriptHolder>();
    int id = 0;
    for (auto [action, about, x, y] :
         std::initializer_list<std::array<int, 4>>{{EventScript::ACTION_START, 0, 0, 0},
                                                   {EventScript::ACTION_FADE_IN, 0, 0, 0},
                                                   {EventScript::ACTION_CAMERA_MOVE_INSTANT, 0, 40, 40},
                                                   {EventScript::ACTION_CHAR_PUT, BRAMBLO, 52, 51},
                                                   {777, 0, 0, 0},
                                                   {EventScript::ACTION_FADE_OUT, 0, 0, 0},
                                                   {EventScript::ACTION_CAMERA_MOVE, 0, 55, 53},
                                                   {EventScript::ACTION_CHAR_DELETE, BRAMBLO, 0, 0},
                                                   {EventScript::ACTION_END, 0, 0, 0}})
        table->rows.add(make<EventScript>(++id, STORY, action, about, x, y));
    EventScriptHolder::Install(table);
    MainPages::MenuScroll(MainPage::Orders);
    Run(1);
    Runner().DoEvent(STORY);
    Run(0.9f);
    EXPECT_TRUE(findSeen("StoryFader"));
    EXPECT_TRUE(WaitFor([] { return MainPages::menuIndex() == MainPage::Farm; }));
    EXPECT_TRUE(WaitFor([] { return !findSeen("StoryFader"); }));
    Vec2 before = FarmEvent::Instance->camera->GetCameraPosition();
    auto bramblo = CharacterManager::Instance->FindCharacter(BRAMBLO);
    EXPECT_EQ(bramblo->GetGrid(), (Cell{52, 51}));
    EXPECT_TRUE(WaitFor([] { return !Runner().DoingEvent(); }));
    EXPECT_NE(FarmEvent::Instance->camera->GetCameraPosition(), before);
}

// Characters appear one by one, however many bytes they have, and tags are never cut.
TEST_F(StoryTest, ATextAppearsCharacterByCharacter) {
    Open();
    auto window = instantiate(findTemplate("UiTextWindow")->get<UiTextWindow>(), popups->popupParent);
    window->Init();
    window->SetWindowOpen();
    window->PrintBodyText("い<color=#E05F76>ちご</color>、<b>a</b>");
    for (int shown = 1; shown <= 5; ++shown, Run(window->textPrintSpeed)) {
        EXPECT_EQ(window->txtBody->visible, shown);
        EXPECT_EQ(window->txtBody->characterCount(), 5);
    }
    Run(0.1f);
    EXPECT_TRUE(window->NotBusy());
    EXPECT_EQ(window->txtBody->visible, -1);

    window->PrintBodyText("A long line that a tap completes.");
    window->OnUserInput();
    Run(0.05f);
    EXPECT_TRUE(window->NotBusy());
    window->PrintBodyText("");
    EXPECT_TRUE(window->NotBusy());

    window->PrintBodyText("Left in the middle");
    window->CloseWindow();
    Run(0.2f);
    EXPECT_FALSE(window->NotBusy()) << "a closed window doesn't finish its text";
    destroy(window->object);
}

// Every story of the tables, with its words, faces and pictures, in every language.
class AllStoriesTest : public StoryTest, public testing::WithParamInterface<Lang> {};
INSTANTIATE_TEST_SUITE_P(Languages, AllStoriesTest, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(AllStoriesTest, CanBeReadToTheEnd) {
    Open("{}", GetParam());
    for (const Ref<EventScript>& row : EventScriptHolder::INSTANCE->FindAll()) {
        if (row->action_type != EventScript::ACTION_START) continue;
        int story = row->event_group_id;
        bool isTutorial = story <= 2;  // the tutorial plays only its words here
        SCOPED_TRACE("story " + std::to_string(story));
        ASSERT_TRUE(Runner().DoEvent(story, {}, true, isTutorial));
        std::string words = ReadToEnd();
        EXPECT_FALSE(Runner().DoingEvent());
        for (const char* mistake : {"NO KEY", "EMPTY :", "FORMAT ERROR"})
            EXPECT_EQ(words.find(mistake), std::string::npos) << words;
    }
    for (const Ref<CharaTalk>& line : CharaTalkHolder::INSTANCE->FindAll()) {
        SCOPED_TRACE("line " + std::to_string(line->id));
        EXPECT_TRUE(SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::STORY,
                                                                line->chara_talk_scene_image));
        if (line->narration) continue;
        static const char* const NAMES
        [] = {"bramblo", "peepwick", "minzeli", "hazelmote"};
        std::size_t space = line->look.find(' ');
        for (const char* side : {"", "_left", "_right"}) {
            auto friendly = findAnimations(std::string("bust_") + NAMES[line->talk_chara_id - 1] + side);
            EXPECT_TRUE(friendly->skins.contains(line->look.substr(0, space))) << line->look;
            if (space != line->look.npos)
                EXPECT_TRUE(friendly->clips.contains(line->look.substr(space + 1))) << line->look;
        }
    }
}
