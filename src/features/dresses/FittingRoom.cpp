/*
 * Dresses the figure and its reflection alike, then plays one turn in which the two face opposite
 * ways. The turn is only an illusion: the figure's parent is squeezed to a sliver, the facing is
 * swapped while it is narrow, and it widens again.
 */
#include "features/dresses/FittingRoom.h"

#include "core/tables/CharaDressHolder.h"
#include "core/tables/CharaHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Tween.h"
#include "farm/characters/CharacterFigure.h"

COMPONENT(FittingRoom, Component)
FIELDS(FittingRoom, who, reflection)

void FittingRoom::OnCreated() { usualScale = who->object.parent()->scale; }

void FittingRoom::TryOn(int charaDressId) {
    Ref<CharaDress> dress = CharaDressHolder::INSTANCE->FindById(charaDressId);
    Ref<Chara> chara = dress ? CharaHolder::INSTANCE->FindById(dress->chara_id) : nullptr;
    // An unknown dress or character leaves the figures as they were.
    if (!chara) return;
    for (auto& figure : {who, reflection}) figure->SetUp(*chara, charaDressId);
    turning = start(TurnAround());
}

void FittingRoom::Show(bool fromFront, const std::string& clip) {
    using enum MoveDirection;
    who->SetAnimation(fromFront ? ForwardRight : BackwardRight, clip);
    reflection->SetAnimation(fromFront ? BackwardRight : ForwardRight, clip);
}

Routine FittingRoom::TurnAround() {
    constexpr float QUARTER_TURN = 0.11f, HOP = 0.75f, LOOK_AT_BACK = 1.1f, NARROW = 0.12f;
    Handle<Object> body = who->object.parent();
    // The body may still be narrow if another dress is chosen in mid-turn.
    body->scale = usualScale;
    Show(true, "hop");
    co_await seconds(HOP);
    // Back first, then front again. The whole turn takes about 0.75 + 4 × 0.11 + 1.1 = 2.29
    // seconds.
    for (bool fromFront : {false, true}) {
        co_await tween()
            .to(body, &Object::scale, onlyX(usualScale.x * NARROW), QUARTER_TURN)
            .ease(Ease::InQuad);
        Show(fromFront, "idle");
        co_await tween().to(body, &Object::scale, onlyX(usualScale.x), QUARTER_TURN).ease(Ease::OutQuad);
        if (!fromFront) co_await seconds(LOOK_AT_BACK);
    }
}
