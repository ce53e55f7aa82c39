#include "FarmStage.h"
#include "core/GameData.h"
#include "core/records/DressData.h"
#include "engine/base/Random.h"
#include "engine/scene/Engine.h"
#include "farm/characters/Character.h"
#include "farm/characters/CharacterFigure.h"
#include "farm/characters/CharacterManager.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/LinkDecoObject.h"
#include "farm/grid/IsoGrid.h"

// Pictures of what the characters do, to look at.
class CharacterLookTest : public FarmStage {
protected:
    void LookCloselyAt(Cell to) { Look(IsoGrid::ToWorld(to) + Vec2{0, 60}, 360); }
};

TEST_F(CharacterLookTest, Walking) {
    seedRandom(4);
    Build();
    Look(IsoGrid::ToWorld({52, 52}), 480);
    for (int i = 0; i < 6; ++i) {
        Shoot("walk_" + std::to_string(i));
        Engine::run(1.5f);
    }
}
TEST_F(CharacterLookTest, Watering) {
    Build();
    auto crop = [&](Cell at) {
        return Handle<CropDecoObject>(dynamic_cast<CropDecoObject*>(grid->GetDecoFromGrid(at).get()));
    };
    auto peepwick = CharacterManager::Instance->FindCharacter(2);
    crop({55, 51})->CreateCrop(10101);
    peepwick->AddWateringCrop(crop({55, 51}));
    Engine::run(0.75f);
    LookCloselyAt({55, 51});
    Shoot("water_fade");
    Engine::run(1.5f);
    Shoot("water");
}
TEST_F(CharacterLookTest, Link) {
    Build();
    auto deco = Handle<LinkDecoObject>(dynamic_cast<LinkDecoObject*>(grid->GetDecoFromGrid({51, 46}).get()));
    ASSERT_TRUE(deco);
    GameData::INSTANCE->dressData->selectedDressIds = {101, 204, 301};
    CharacterManager::Instance->ResetTextureCharacterOfCharacters();
    deco->TouchDeco();
    LookCloselyAt({51, 46});
    Engine::run(2.5f);
    Shoot("link");
    Engine::run(7);
    Shoot("link_end");
}
TEST_F(CharacterLookTest, Dresses) {
    Place(1020300, 57, 57);  // brings Hazelmote
    Build();
    CharacterManager& all = *CharacterManager::Instance;
    for (int series = 0; series <= 10; ++series) {
        GameData::INSTANCE->dressData->selectedDressIds = {100 + series, 200 + series, 300 + series,
                                                           400 + series};
        all.ResetTextureCharacterOfCharacters();
        all.MoveEndCharacter(0);
        for (int id = 1; id <= 4; ++id) {
            all.SetCharacterPosition(id, {50 + id, 55 - id}, false);
            auto figure = all.FindCharacter(id)->figure;
            figure->SetAnimation(
                series % 2 && id > 2 ? MoveDirection::BackwardLeft : MoveDirection::ForwardRight, "walk");
        }
        Look(IsoGrid::ToWorld({53, 53}) + Vec2{0, 60}, 450);
        Engine::run(0.2f);
        Shoot("dress_" + std::to_string(series));
    }
}
