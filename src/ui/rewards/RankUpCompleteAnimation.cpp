#include "ui/rewards/RankUpCompleteAnimation.h"

#include "app/SEManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/draw/Text.h"
#include "engine/scene/Tween.h"

COMPONENT(RankUpCompleteAnimation, Component)
FIELDS(RankUpCompleteAnimation, animName, appearMaxScale, appearEndScale, appearMaxTime, appearShrinkTime,
       waitTime, disappearTime, imgDeco, animRoot, txtName, tapHint, stars)
HANDLERS(RankUpCompleteAnimation, OnUserInput)

void RankUpCompleteAnimation::Init(Ref<Sprite> before, Ref<Sprite> after) {
    txtName->object.hide();
    for (AnimTweenTime* each : {&appearMaxTime, &appearShrinkTime, &waitTime, &disappearTime}) each->Init();
    imgDeco->sprite = before;
    afterSprite = after;
}

// The light and the picture are animated at the same time; only the deco's new shape waits for the end of the
// first clip.
void RankUpCompleteAnimation::OnStarted() {
    start(PlayClips());
    start(ChangeDeco());
}

Routine RankUpCompleteAnimation::PlayClips() {
    co_await animRoot->play(animName + "_1", 1);
    readyForReappear = true;
    SEManager::Play(SE_TRACK::RANK_UP_ANIM);
    co_await animRoot->play(animName + "_2", 1);
    animRoot->play(animName + "_3", 0);
    tapHint->show();
    co_await until([this] { return userInput; });
    finished = true;
}

void RankUpCompleteAnimation::OnUserInput() {
    if (!tapHint->shown() || userInput) return;
    SEManager::Play(SE_TRACK::COMMON_OK);
    userInput = true;
}

Routine RankUpCompleteAnimation::ChangeDeco() {
    co_await Appear();
    co_await seconds(waitTime.totalTime);
    co_await tween()
        .to(imgDeco, &Drawing::color, onlyAlpha(0), disappearTime.totalTime)
        .with(imgDeco->object, &Object::scale, {0, 0}, disappearTime.totalTime);
    imgDeco->sprite = afterSprite;
    co_await until([this] { return readyForReappear; });
    txtName->object.show();
    co_await Appear();
}

Routine RankUpCompleteAnimation::Appear() {
    imgDeco->object.scale = {};
    imgDeco->color.a = 1;
    co_await tween()
        .to(imgDeco->object, &Object::scale, {appearMaxScale, appearMaxScale}, appearMaxTime.totalTime)
        .to(imgDeco->object, &Object::scale, {appearEndScale, appearEndScale}, appearShrinkTime.totalTime);
}
