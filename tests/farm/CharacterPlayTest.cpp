#include "FarmPlay.h"
#include "app/BGMManager.h"
#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/system/SoundSource.h"
#include "farm/characters/Character.h"
#include "farm/characters/CharacterFigure.h"
#include "farm/characters/CharacterManager.h"
#include "farm/decos/LinkDecoObject.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

// What the player's fingers make the characters do.
class CharacterPlayTest : public FarmPlay {
protected:
    static constexpr int DRUM = 4003400;
    static constexpr Cell CHAIR{51, 46};

    LinkDecoObject& Link(Cell at) { return dynamic_cast<LinkDecoObject&>(*DecoAt(at)); }
    Character& Bramblo() { return *CharacterManager::Instance->FindCharacter(1); }
    static float MusicVolume() { return BGMManager::Instance()->object.below<SoundSource>()->volume; }
};

TEST_F(CharacterPlayTest, ATapOnAChairCallsACharacterUntilDecosAreMoved) {
    Open();
    Tap(CHAIR);
    EXPECT_FALSE(Link(CHAIR).IsIdle());
    Engine::run(2);
    move->StartDecoMove(DecoAt({54, 50}));
    EXPECT_TRUE(Link(CHAIR).IsIdle());
    EXPECT_TRUE(CharacterManager::Instance->AreDecosMoving());
}

TEST_F(CharacterPlayTest, CharactersHideBehindPopupsExceptDuringStories) {
    Open();
    Handle<UiOkPopup> popup = PopupManager::Instance()->CreateOkPopup();
    Engine::run(0.5f);
    EXPECT_FALSE(Bramblo().figure->object.active());
    popup->Close();
    Engine::run(0.1f);
    EXPECT_TRUE(Bramblo().figure->object.active());
    CharacterManager::Instance->SetPopupEventHideEnabled(false);  // a story is being told
    PopupManager::Instance()->CreateOkPopup();
    Engine::run(0.5f);
    EXPECT_TRUE(Bramblo().figure->object.active());
}

TEST_F(CharacterPlayTest, TheMusicIsLowerWhileADecoSounds) {
    setAssetSource(typeOf<Sound>, [](const std::string&) { return AnyRef(make<Sound>(Sound{2, {}})); });
    GameData::INSTANCE->localSaveData->vol_bgm = 0.5f;
    Place(DRUM, 57, 57);
    Place(DRUM, 58, 55);
    instantiate(findTemplate("BGMManager"));
    Open();
    BGMManager::Instance()->Play(BGM_TRACK::MAIN);
    float usual = MusicVolume();
    LinkDecoObject &drum = Link({57, 57}), &other = Link({58, 55});
    drum.TouchDeco();
    Engine::run(1);
    EXPECT_FLOAT_EQ(MusicVolume(), usual / 2);
    drum.LinkCancel();  // the sound that plays ends by itself
    other.TouchDeco();  // stays silent while the drum sounds
    Engine::run(1);
    EXPECT_FLOAT_EQ(MusicVolume(), usual / 2);
    Engine::run(1);
    EXPECT_FLOAT_EQ(MusicVolume(), usual);

    drum.LinkCancel();
    other.LinkCancel();
    other.TouchDeco();
    Engine::run(1);
    EXPECT_FLOAT_EQ(MusicVolume(), usual / 2);
    grid->PutAwayDeco(&other);
    Engine::run(0.1f);
    EXPECT_FLOAT_EQ(MusicVolume(), usual);
}
