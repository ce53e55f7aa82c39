#include "ScenesTest.h"
#include "core/records/AccountEntities.h"
#include "core/records/LocalSaveData.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "engine/scene/Engine.h"
#include "engine/touch/TextField.h"
#include "scenes/UiAssumptionCodePopup.h"
#include "scenes/UiAssumptionPopup.h"
#include "scenes/UiShowAssumptionPopup.h"
#include "ui/controls/UiInputUserId.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"

namespace {

struct TakeoverTest : ScenesTest {
    // The game's message for that input; closes it.
    std::string Answer(const std::string& id, const std::string& code) {
        auto popup = popups->GetPopup<UiAssumptionPopup>()->object.get<UiAssumptionPopup>();
        popup->inputUserIdField->object.get<TextField>()->value = id;
        popup->inputAssumptionCodeField->value = code;
        popup->Assumption();
        for (int i = 0; i < 500 && !popups->GetPopup<UiOkPopup>(); ++i) {
            Finish();
            Engine::run(0.05f);
        }
        Handle<UiPopupScript> said = popups->GetPopup<UiOkPopup>();
        std::string text = said ? said->bodyTextArea->text : "nothing";
        if (said) said->object.get<UiOkPopup>()->Close();
        Engine::run(0.1f);
        return text;
    }
};

}  // namespace

TEST_F(TakeoverTest, TheOldDeviceShowsACodeThatTheNewOneTakes) {
    Enter();
    network->RenameFarm("Moving");
    newObject("settings")->add<UiShowAssumptionPopup>()->ShowAssumptionCode();
    for (int i = 0; i < 100 && !popups->GetPopup<UiAssumptionCodePopup>(); ++i) {
        Finish();
        Engine::run(0.05f);
    }
    ASSERT_TRUE(popups->GetPopup<UiAssumptionCodePopup>());
    Engine::run(1);
    Shoot("takeover_code");
    int userId = GameData::INSTANCE->localSaveData->userId;
    std::string id = std::to_string(userId), code = GameData::INSTANCE->modelChangeData->token;
    EXPECT_NE(shownText(popups->GetPopup<UiAssumptionCodePopup>()->object).find(code), std::string::npos);
    popups->GetPopup<UiAssumptionCodePopup>()->Close();

    popups->CreatePopup<UiAssumptionPopup>(true);
    Engine::run(0.1f);
    EXPECT_EQ(Answer(id, code), "This farm is on this device already.");
    NewDevice();
    EXPECT_EQ(Answer("12-34", code), "Please enter the ID's 9 digits.");
    EXPECT_EQ(Answer("999 999 999 9", code), "Please enter the ID's 9 digits.");
    EXPECT_EQ(Answer(id, code + "X"), "Please enter the transfer code's 8 characters.");
    EXPECT_EQ(GameData::INSTANCE->localSaveData->userId, 0);  // nothing was sent
    // If the server doesn't know this device's player, the device gets a new user without being asked.
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    save.userId = 5;
    save.uuid = "of another server";
    EXPECT_EQ(Answer(id, "WRONG234"), "The ID or the transfer code doesn't match.");
    EXPECT_NE(GameData::INSTANCE->localSaveData->userId, userId);
    EXPECT_EQ(Answer(UserIdFormatter().AddDividers(id), code), "Your farm has moved here. Welcome home!");
    EXPECT_FALSE(popups->GetPopup<UiAssumptionPopup>());
    EXPECT_TRUE(GameData::INSTANCE->localSaveData->loadAssetBundlesOnStartup);
    ASSERT_EQ(save.leftFarms.size(), 1);
    EXPECT_EQ(save.leftFarms[0]->uuid, "of another server");
    Enter();
    EXPECT_EQ(UserDataManager::GetFarmName(), "Moving");
}

TEST_F(TakeoverTest, ACodeThatIsUsedUpGivesWayToTheNext) {
    Enter();
    newObject("settings")->add<UiShowAssumptionPopup>()->ShowAssumptionCode();
    auto shown = [this] {
        for (int i = 0; i < 10 && !popups->GetPopup<UiAssumptionCodePopup>(); ++i) {
            Finish();
            Engine::run(0.1f);
        }
        return shownText(popups->GetPopup<UiAssumptionCodePopup>()->object);
    };
    std::string first = shown();
    auto wait = [this] {
        Engine::run(UiAssumptionCodePopup::SECONDS_BETWEEN_LOOKS);
        Finish();
        Engine::run(0.1f);
    };
    wait();
    EXPECT_EQ(shown(), first);
    GameData::INSTANCE->modelChangeData->token = "NOTGOOD2";
    wait();
    EXPECT_EQ(shown().find("NOTGOOD2"), std::string::npos);
    EXPECT_NE(shown(), first);
}

// The fields accept full-width digits and small letters, as some keyboards write them.
TEST_F(TakeoverTest, FieldsTakeNoMoreThanTheyNeed) {
    popups->CreatePopup<UiAssumptionPopup>(true);
    Engine::run(0.1f);
    auto popup = popups->GetPopup<UiAssumptionPopup>()->object.get<UiAssumptionPopup>();
    Handle<TextField> id = popup->inputUserIdField->object.get<TextField>(),
                      code = popup->inputAssumptionCodeField;
    auto type = [](Handle<TextField> into, const std::string& text) {
        into->focus();
        Engine::run(0.1f);
        Hand::type(text);
        Engine::run(0.1f);
        return into->value;
    };
    EXPECT_EQ(type(id, "１２345678９"), "123-456-789");
    EXPECT_EQ(type(id, "0"), "123-456-789");
    EXPECT_EQ(type(code, "abＣd２345"), "ABCD2345");
    EXPECT_EQ(type(code, "x"), "ABCD2345");
}
