#include "farm/characters/SecretFieldCharaLayer.h"

#include "core/UserDataManager.h"
#include "core/services/FarmCharacters.h"
#include "core/tables/CharaHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/draw/Canvas.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"
#include "farm/characters/CharacterFigure.h"
#include "farm/grid/OwnFarmRecords.h"

COMPONENT(SecretFieldCharaLayer, Component)
FIELDS(SecretFieldCharaLayer, characterTemplate, charaOffsets)

void SecretFieldCharaLayer::InitCharas() {
    for (const Ref<Chara>& chara : CharaHolder::INSTANCE->FindAll()) {
        if (chara->id == FarmCharacters::HAZELMOTE && !UserDataManager::ExistsHazmoInFarm()) continue;
        Ref<Helper> one = make<Helper>(chara->id, instantiate(characterTemplate, object, hidden));
        one->canvas->object.below<CharacterFigure>()->SetUp(*chara, OwnFarmRecords().DressOf(chara->id));
        helpers.add(one);
        playableCharas.add(one);
    }
}
void SecretFieldCharaLayer::DestroyCharas() {
    for (const Ref<Helper>& each : helpers) destroy(each->canvas->object);
    helpers = {};
    playableCharas = {};
}

void SecretFieldCharaLayer::ShowWateringCharacterRandom(const Handle<Object>& bed, int sortingOrder) {
    if (!playableCharas.size()) return;
    Ref<Helper> one = playableCharas[randomInt(0, playableCharas.size())];
    logInfo("watering anime : " + std::to_string(one->charaId));
    playableCharas.remove(one);
    one->canvas->order = sortingOrder;
    one->canvas->object.moveWorld(bed->toWorld(charaOffsets[one->charaId - 1]));
    start(Water(one));
}
Routine SecretFieldCharaLayer::Water(Ref<Helper> who) {
    constexpr float FADE = 0.5f;
    Handle<Canvas> canvas = who->canvas;
    canvas->alpha = 0;
    canvas->object.show();
    tween().to(canvas, &Canvas::alpha, 1, FADE);
    co_await canvas->object.below<CharacterFigure>()->SetAnimation(MoveDirection::ForwardRight, "watering");
    if (!canvas) co_return;  // the garden was closed
    co_await tween().to(canvas, &Canvas::alpha, 0, FADE);
    if (!canvas) co_return;
    canvas->object.hide();
    playableCharas.add(who);
}
