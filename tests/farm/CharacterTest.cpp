#include "FarmStage.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/records/TileEntity.h"
#include "core/services/FarmCharacters.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/CharaHolder.h"
#include "core/tables/CharaLinkTypeHolder.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Random.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "farm/characters/Character.h"
#include "farm/characters/CharacterFigure.h"
#include "farm/characters/CharacterManager.h"
#include "farm/characters/DressedGuests.h"
#include "farm/characters/SecretFieldCharaLayer.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/LinkDecoObject.h"
#include "farm/grid/IsoGrid.h"
#include "farm/grid/OwnFarmRecords.h"
#include "farm/panels/UiCharIcons.h"

using State = Character::State;

class CharacterTest : public FarmStage {
protected:
    static constexpr int BRAMBLO = 1, PEEPWICK = 2, MINZELI = 3, HAZELMOTE = 4;
    static constexpr int CHAIR = 4000200, SLIDE = 4003000, TEAPOT = 4001200, HONEY_TREE = 1020300;

    Character& Chara(int id) { return *Manager().FindCharacter(id); }
    CharacterManager& Manager() { return *CharacterManager::Instance; }
    template <class Kind>
    Handle<Kind> Deco(Cell at) {
        return dynamic_cast<Kind*>(grid->GetDecoFromGrid(at).get());
    }
    static bool IsSeen(const Character& who) {
        return who.figure->object.active() && who.object.get<Canvas>()->alpha == 1;
    }
    // Runs until the character has gone somewhere else, for a minute at most. False if it hasn't.
    static bool RunUntilMoved(const Character& who) {
        Vec2 before = who.object.world();
        for (int i = 0; i < 60 && who.object.world() == before; ++i) Engine::run(1);
        return !(who.object.world() == before);
    }
    static bool RunUntil(const Character& who, State state) {
        for (int i = 0; i < 6000 && who.GetState() != state; ++i) Engine::run(0.1f);
        return who.GetState() == state;
    }
};

TEST_F(CharacterTest, PausesBetweenTwoCellsAndGoesOn) {
    Build();
    Character& bramblo = Chara(BRAMBLO);
    Engine::run(8.5f);  // the characters stand for a while first
    for (int i = 0; i < 600 && bramblo.object.world() == IsoGrid::ToWorld(bramblo.GetGrid()); ++i)
        Engine::run(0.02f);
    Manager().MovePauseCharacter(0);
    Vec2 at = bramblo.object.world();
    Engine::run(10);
    EXPECT_EQ(bramblo.object.world(), at);
    EXPECT_NE(at, IsoGrid::ToWorld(bramblo.GetGrid()));
    EXPECT_TRUE(bramblo.figure->object.get<SpriteAnimation>()->playing("idle"));
    Manager().MoveStartCharacter(0);
    Engine::run(0.1f);
    EXPECT_LT((bramblo.object.world() - at).length(), 10);
    EXPECT_TRUE(bramblo.figure->object.get<SpriteAnimation>()->playing("walk"));
}

// Whenever an action is stopped, it ends completely and the character walks on.
TEST_F(CharacterTest, StoppedActionsLeaveItWalking) {
    struct Action {
        State state;
        Func<void()> begin;
    };
    auto nothing = [] {};
    auto water = [this] { Manager().AddWateringCrop(Deco<CropDecoObject>({55, 51})); };
    auto link = [this] { Deco<LinkDecoObject>({57, 56})->TouchDeco(); };
    Place(SLIDE, 57, 56);
    Build();
    for (const Ref<::Chara>& row : CharaHolder::INSTANCE->FindAll()) row->rest_probability = 0;
    Character& peepwick = Chara(PEEPWICK);
    Manager().MoveEndCharacter(BRAMBLO);  // so that Peepwick is the one who takes the slide
    Manager().MoveEndCharacter(MINZELI);
    for (const Action& action : {Action{State::REST, nothing}, Action{State::LINK_CROP_DECO, water},
                                 Action{State::LINK_DECO, link}, Action{State::LINK_DECO_END, link}}) {
        for (float later : {0.1f, 0.55f, 1.2f}) {
            peepwick.chara->rest_probability = action.state == State::REST ? 100 : 0;
            peepwick.chara->rest_interval_sec = 0;
            seedRandom(7);
            for (int tries = 0; tries < 40 && peepwick.GetState() != action.state; ++tries) {
                if (peepwick.GetState() == State::IDLE) action.begin();
                for (int i = 0; i < 120 && peepwick.GetState() != action.state; ++i) Engine::run(0.1f);
            }
            ASSERT_EQ(peepwick.GetState(), action.state);
            Engine::run(later);
            Manager().MovePauseCharacter(PEEPWICK);
            EXPECT_EQ(peepwick.GetState(), State::IDLE);
            EXPECT_TRUE(IsSeen(peepwick)) << "stopped in state " << int(action.state) << " after " << later;
            EXPECT_TRUE(Deco<LinkDecoObject>({57, 56})->IsIdle());
            peepwick.chara->rest_probability = 0;
            Manager().MoveStartCharacter(PEEPWICK);
            EXPECT_TRUE(RunUntilMoved(peepwick))
                << "stopped in state " << int(action.state) << " after " << later;
        }
    }
}

TEST_F(CharacterTest, WatersOneCropAfterTheOther) {
    Build();
    Character& peepwick = Chara(PEEPWICK);
    SpriteAnimation& picture = *peepwick.figure->object.get<SpriteAnimation>();
    auto first = Deco<CropDecoObject>({55, 51}), second = Deco<CropDecoObject>({55, 53});
    auto third = Deco<CropDecoObject>({55, 55});
    peepwick.AddWateringCrop(first);
    EXPECT_EQ(peepwick.GetState(), State::LINK_CROP_DECO);
    Engine::run(1);
    EXPECT_EQ(peepwick.GetGrid(), (Cell{56, 50}));
    EXPECT_TRUE(picture.playing("watering"));
    grid->PutAwayDeco(first);  // frees the cells from which the next one is watered
    Engine::run(0.1f);
    peepwick.AddWateringCrop(second);
    peepwick.AddWateringCrop(third);  // which can't be reached
    Engine::run(3);
    EXPECT_EQ(peepwick.GetGrid(), (Cell{56, 52}));
    EXPECT_TRUE(picture.playing("watering"));
    EXPECT_TRUE(RunUntil(peepwick, State::IDLE));
    EXPECT_EQ(peepwick.GetGrid(), (Cell{56, 52}));
    EXPECT_TRUE(RunUntilMoved(peepwick));
}

TEST_F(CharacterTest, AppearsOnTheNearestFreeCell) {
    Build();
    Character& bramblo = Chara(BRAMBLO);
    bramblo.MoveEnd();
    struct Case {
        Cell wanted, free;
    };
    for (Case c : {Case{{53, 49}, {53, 49}}, Case{{48, 48}, {50, 49}}, Case{{55, 51}, {56, 50}}}) {
        bramblo.SetPosition(c.wanted, true);
        EXPECT_EQ(bramblo.GetGrid(), c.free) << c.wanted.x << ", " << c.wanted.y;
        EXPECT_EQ(bramblo.object.world(), IsoGrid::ToWorld(c.free));
    }
    Handle<DecoObject> home = grid->GetDecoFromGrid({48, 48});
    home->Row()->size = IsoGrid::NUM_X;  // nothing is free any more
    home->SetWorldPositionFromGrid({0, 0}, true);
    bramblo.SetPosition({53, 49}, true);
    EXPECT_EQ(bramblo.GetGrid(), (Cell{53, 49}));
}

TEST_F(CharacterTest, ComesOutFromUnderABarn) {
    Build();
    Character& bramblo = Chara(BRAMBLO);
    bramblo.MoveEnd();
    bramblo.SetPosition({52, 56}, false);
    grid->MoveDecoTileChange(grid->ObjectCreate(1030100, {51, 55}, false));
    ASSERT_FALSE(grid->IsEnterTile(bramblo.GetGrid()));
    bramblo.MoveStart();
    EXPECT_TRUE(RunUntilMoved(bramblo));
    EXPECT_TRUE(grid->IsEnterTile(bramblo.GetGrid()));
}

TEST_F(CharacterTest, WearsTheChosenDress) {
    Build();
    auto skin = [&](int id) { return Chara(id).figure->object.get<SpriteAnimation>()->skin; };
    EXPECT_EQ(skin(MINZELI), "dress_300");
    GameData::INSTANCE->dressData->selectedDressIds = {101, 302, 303};
    Chara(MINZELI).ResetCharaDressWithCurrentCharaDress();
    EXPECT_EQ(skin(MINZELI), "dress_302");
    EXPECT_EQ(skin(BRAMBLO), "dress_100");
    Manager().ResetTextureCharacterOfCharacters();
    EXPECT_EQ(skin(BRAMBLO), "dress_101");
    EXPECT_TRUE(RunUntilMoved(Chara(MINZELI)));
}

TEST_F(CharacterTest, ComesAndGoesWithItsDeco) {
    Build();
    EXPECT_FALSE(Manager().FindCharacter(HAZELMOTE));
    EXPECT_FALSE(service<FarmCharacters>().IsOnFarm(HAZELMOTE));
    Place(HONEY_TREE, 57, 54);
    Manager().RefreshWalkingCharacters({57, 54});
    ASSERT_TRUE(Manager().FindCharacter(HAZELMOTE));
    UserDataManager::GetTileDataList().removeAt(UserDataManager::GetTileDataList().size() - 1);
    Manager().RefreshWalkingCharacters();
    EXPECT_FALSE(Manager().FindCharacter(HAZELMOTE));
}

TEST_F(CharacterTest, ReappearsAfterPopupsUnlessItPlaysWithADeco) {
    Build();
    auto chair = Deco<LinkDecoObject>({51, 46});
    chair->TouchDeco();
    Engine::run(1);
    int guest = 0;
    for (int id : {BRAMBLO, PEEPWICK, MINZELI})
        if (Chara(id).GetState() == State::LINK_DECO) guest = id;
    ASSERT_TRUE(guest);
    Manager().SetCharacterHide(true, 0);
    Manager().SetCharacterHide(false, 0);
    for (int id : {BRAMBLO, PEEPWICK, MINZELI}) EXPECT_EQ(Chara(id).figure->object.active(), id != guest);
}

// ---- Decos that characters join
TEST_F(CharacterTest, PlaysWithADecoAndComesBackBesideIt) {
    Build();
    auto chair = Deco<LinkDecoObject>({51, 46});
    SpriteAnimation& picture = *chair->object.get<SpriteAnimation>();
    chair->TouchDeco();
    Ref<CharaLinkType> link = chair->GetCurrentCharaLinkType();
    ASSERT_TRUE(link);
    Character& guest = Chara(link->link_chara_ids[0]);
    Engine::run(1);
    EXPECT_FALSE(guest.figure->object.active());
    EXPECT_TRUE(picture.playing(link->link_animation_name));
    chair->TouchDeco();  // hops, and no other character comes
    EXPECT_EQ(chair->GetCurrentCharaLinkType(), link);
    Engine::run(8);
    EXPECT_TRUE(picture.playing("idle"));
    EXPECT_EQ(guest.GetState(), State::LINK_DECO_END);
    Cell way = guest.GetGrid() - Cell{51, 46};
    EXPECT_LE(std::max(std::abs(way.x), std::abs(way.y)), 1);
    EXPECT_TRUE(RunUntil(guest, State::IDLE));
    EXPECT_TRUE(chair->IsIdle());
    EXPECT_TRUE(RunUntilMoved(guest));
}

TEST_F(CharacterTest, ThreeComeBackWhereTheyWereWhenTheDecoIsMoved) {
    Place(TEAPOT, 57, 56);
    Build();
    auto teapot = Deco<LinkDecoObject>({57, 56});
    ASSERT_EQ(Manager().GetRunnableCharaLinkTypeAtRandom(TEAPOT)->id, 8);  // all three join in
    for (float later : {0.2f, 3.f}) {
        teapot->TouchDeco();
        EXPECT_FALSE(Manager().GetRunnableCharaLinkTypeAtRandom(CHAIR));  // no character is free
        Cell before = Chara(BRAMBLO).GetGrid();
        Engine::run(later);
        teapot->OnDecoMoveStart();
        EXPECT_TRUE(teapot->IsIdle());
        EXPECT_EQ(Chara(BRAMBLO).GetGrid(), before);
        for (int id : {BRAMBLO, PEEPWICK, MINZELI}) EXPECT_TRUE(IsSeen(Chara(id)));
    }
    teapot->TouchDeco();
    Engine::run(2);
    grid->PutAwayDeco(teapot);
    Engine::run(0.1f);
    for (int id : {BRAMBLO, PEEPWICK, MINZELI}) EXPECT_TRUE(IsSeen(Chara(id)) && RunUntilMoved(Chara(id)));
}

TEST_F(CharacterTest, AMissingLinkAnimationIsOverAtOnce) {
    Build();
    auto chair = Deco<LinkDecoObject>({51, 46});
    for (const Ref<CharaLinkType>& link : CharaLinkTypeHolder::INSTANCE->FindAll())
        link->link_animation_name = "unknown";
    chair->TouchDeco();
    Engine::run(3);
    EXPECT_TRUE(chair->IsIdle());
    EXPECT_TRUE(TakeComplaint("no animation unknown"));
}

TEST_F(CharacterTest, ComesBackFromADecoThatIsHiddenWithItsFarm) {
    Build();
    auto chair = Deco<LinkDecoObject>({51, 46});
    chair->TouchDeco();
    ASSERT_TRUE(chair->GetCurrentCharaLinkType());
    Character& guest = Chara(chair->GetCurrentCharaLinkType()->link_chara_ids[0]);
    Engine::run(1);
    grid->object.hide();  // as during a visit to another farm
    Engine::run(1);
    grid->object.show();
    EXPECT_TRUE(IsSeen(guest));
    EXPECT_TRUE(RunUntilMoved(guest));
}

// Whatever a player does with the characters in an hour, they keep walking and doing things.
TEST_F(CharacterTest, AnHourOnTheFarm) {
    seedRandom(2026);
    Place(SLIDE, 57, 56);
    Place(TEAPOT, 52, 57);
    Place(HONEY_TREE, 50, 52);
    Build();
    const List<int> everybody = {BRAMBLO, PEEPWICK, MINZELI, HAZELMOTE};
    Map<State, int> seen;
    auto tapDeco = [&](Cell at) { Deco<LinkDecoObject>(at)->TouchDeco(); };
    const List<Func<void(int)>> events = {
        [&](int) {
            tapDeco({57, 56});
        },
        [&](int) {
            tapDeco({52, 57});
        },
        [&](int) {
            tapDeco({51, 46});
        },
        [&](int) {
            Deco<LinkDecoObject>({52, 57})->OnDecoMoveStart();
        },
        [&](int) {
            Manager().AddWateringCrop(Deco<CropDecoObject>({55, 51}));
        },
        [&](int id) {
            Manager().MovePauseCharacter(id);
            Manager().MoveStartCharacter(id);
        },
        [&](int id) {
            Manager().MoveEndCharacter(id);
            Manager().MoveStartCharacter(id);
        },
        [&](int id) { Chara(id).ResetCharaDressWithCurrentCharaDress(); },
        [&](int) {
            grid->object.hide();
            grid->object.show();
        },
        [&](int) {
            Manager().SetCharacterHide(true, 0);
            Manager().SetCharacterHide(false, 0);
        },
    };
    for (float time = 0; time < 3600;) {
        for (float next = time + randomFloat(0.1f, 20); time < next; time += 0.1f) {
            Engine::runFrame(0.1f);
            for (int id : everybody) seen.set(Chara(id).GetState(), 1);
        }
        events[randomInt(0, events.size())](everybody[randomInt(0, everybody.size())]);
    }
    EXPECT_EQ(seen.size(), 5);  // all states occurred
    for (int id : everybody) {
        EXPECT_TRUE(RunUntilMoved(Chara(id))) << id;
        EXPECT_TRUE(RunUntil(Chara(id), State::IDLE)) << id;
        EXPECT_TRUE(IsSeen(Chara(id))) << id;
    }
}

// Each link animation that the tables name must exist.
TEST_F(CharacterTest, EveryDecoHasItsLinkAnimations) {
    for (const Ref<::Deco>& row : DecoHolder::INSTANCE->FindAll())
        for (const Ref<CharaLinkType>& link : row->GetCharaLinkTypes()) {
            Ref<AnimationSet> set = findAnimations("deco_" + std::to_string(row->id));
            EXPECT_TRUE(set && set->clips.count(link->link_animation_name))
                << "deco " << row->id << ", link " << link->id;
        }
}

TEST_F(CharacterTest, GuestsOfDecosWearTheirDressesToo) {
    auto guest = [](const AnimationSet& set, const std::string& clip) {
        for (const AnimationSet::Track& track : set.clips.at(clip).tracks)
            if (track.value == AnimationSet::Value::Sprite) return track.keys[0].sprite->name;
        return std::string();
    };
    Ref<AnimationSet> chair = findAnimations("deco_" + std::to_string(CHAIR));
    for (const Ref<CharaDress>& dress : CharaDressHolder::INSTANCE->FindAll()) {
        std::string clip = "link_" + std::to_string(dress->chara_id), plain = guest(*chair, clip);
        std::string wanted = dress->is_default_dress ? plain : plain + "_" + std::to_string(dress->id);
        EXPECT_EQ(guest(*DressedGuests(*chair, {dress->id}), clip), wanted);
        EXPECT_EQ(guest(*chair, clip), plain);
    }
}

// ---- Elsewhere
TEST_F(CharacterTest, LiveOnAVisitedFarmAsWell) {
    Build();
    struct Neighbour : OwnFarmRecords {
        bool IsOwn() const override { return false; }
        List<int> SelectedDresses() const override { return {104, 302}; }
    };
    auto theirs = instantiate(findTemplate("VisitedFarm")->get<GridController>(), nullptr, [](Object& made) {
        made.get<GridController>()->SetRecords(make<Neighbour>());
    });
    Engine::run(0.1f);
    ASSERT_EQ(theirs->characters->GetCharacterList().size(), 3);
    EXPECT_NE(theirs->characters, CharacterManager::Instance);
    Character& minzeli = *theirs->characters->FindCharacter(MINZELI);
    EXPECT_EQ(minzeli.figure->object.get<SpriteAnimation>()->skin, "dress_302");
    EXPECT_TRUE(RunUntilMoved(minzeli));
    Handle<DecoObject> chair = theirs->GetDecoFromGrid({51, 46});
    dynamic_cast<LinkDecoObject&>(*chair).StartCharaLink(minzeli);
    EXPECT_EQ(minzeli.GetState(), State::LINK_DECO);
    Manager().MovePauseCharacter(0);
    EXPECT_EQ(minzeli.GetState(), State::LINK_DECO);
    EXPECT_EQ(Chara(MINZELI).GetState(), State::IDLE);
}

TEST_F(CharacterTest, HelpInTheSecretGarden) {
    Build();
    auto garden = instantiate(findTemplate("SecretFieldCharaLayer")->get<SecretFieldCharaLayer>());
    Handle<Object> bed = newObject("Bed");
    bed->position = {300, 200};
    garden->InitCharas();
    auto seen = [&] {
        int count = 0;
        for (const Handle<Object>& each : garden->object.children()) count += each->shown();
        return count;
    };
    for (int wanted : {1, 2, 3, 3}) {  // Hazelmote hasn't come yet
        garden->ShowWateringCharacterRandom(bed, 5);
        EXPECT_EQ(seen(), wanted);
    }
    Engine::run(1);
    EXPECT_TRUE(garden->object.below<SpriteAnimation>()->playing("watering"));
    Engine::run(4);
    EXPECT_EQ(seen(), 0);
    garden->ShowWateringCharacterRandom(bed, 5);
    garden->DestroyCharas();
    Engine::run(5);
    EXPECT_EQ(garden->object.childCount(), 0);
}

TEST_F(CharacterTest, IconsShowTheCharactersOfALink) {
    // A bit for each character. Link 8 is that of the first three; there is no link 999.
    EXPECT_EQ(UiCharIcons::GetVisibleIcons({1, 3, 999}), 1 | 4);
    EXPECT_EQ(UiCharIcons::GetVisibleIcons({8}), 7);
    auto icons = instantiate(findTemplate("UiCharIcons")->get<UiCharIcons>());
    icons->Init(5);
    for (int i = 0; i < 4; ++i) EXPECT_EQ(icons->charIcons[i]->shown(), i == 0 || i == 2);
}
