#include "features/garden/SecretFieldEmotionBalloon.h"

#include "app/SEManager.h"
#include "app/SpriteDirectory.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Motion.h"

COMPONENT(SecretFieldEmotionBalloon, Component)
FIELDS(SecretFieldEmotionBalloon, emotionImage)

using Emotion = SecretFieldEmotion;

static SE_TRACK soundOf(Emotion emotion) {
    switch (emotion) {
        case Emotion::LIGHT_BULB:
        case Emotion::EXCLAMATION: return SE_TRACK::SECRET_FIELD_EMO_2;
        case Emotion::ROUND_AND_ROUND:
        case Emotion::QUESTION:
        case Emotion::THREE_POINT_LEADER: return SE_TRACK::SECRET_FIELD_EMO_3;
        case Emotion::SWEAT: return SE_TRACK::SECRET_FIELD_EMO_4;
        default: return SE_TRACK::SECRET_FIELD_EMO_1;
    }
}

void SecretFieldEmotionBalloon::Show(Emotion emotion) {
    emotionImage->sprite = SpriteDirectory::Instance()->GetGroupSprite(
        SpriteGroupType::SECRET_FIELD_EMOTION_BALLOON, int(emotion));
    emotionImage->object.scale = {};
    CreateBalloonActionSequence(emotion).call({this, [this] { destroy(object); }});
}

Tween SecretFieldEmotionBalloon::CreateBalloonActionSequence(Emotion emotion) {
    constexpr float SLOWLY = 0.72f, TURN = 7;
    Object& picture = emotionImage->object;
    Action<> ring{this, [emotion] { SEManager::Play(soundOf(emotion)); }};
    auto appear = [&](float seconds) {
        return tween().to(picture, &Object::scale, {1, 1}, seconds).delay(0.1f).callWith(ring);
    };
    auto vanish = [&picture](Tween& after, float seconds) {
        return after.to(picture, &Object::scale, {0, 0}, seconds);
    };
    auto fade = [this](Tween& after) {
        return after.wait(0.5f).to(emotionImage, &Drawing::color, onlyAlpha(0), 1);
    };
    switch (emotion) {
        case Emotion::MUSIC_NOTE: {
            Tween dancing = appear(SLOWLY).runWith(picture, 5.1f, hops(picture, 7, 6)).delay(0.15f);
            return vanish(dancing, SLOWLY);
        }
        case Emotion::SUNNY: {
            Tween nodding = appear(SLOWLY)
                                .to(picture, &Object::angle, TURN, 1)
                                .ease(Ease::OutQuad)
                                .to(picture, &Object::angle, 0, 1)
                                .ease(Ease::OutQuad);
            return vanish(nodding, SLOWLY);
        }
        case Emotion::LIGHT_BULB:
        case Emotion::EXCLAMATION:
        case Emotion::QUESTION: {
            Tween punched = appear(0.135f).run(picture, 0.5f, punch(picture, {0.15f, 0.15f})).wait(0.5f);
            return vanish(punched, 0.4f);
        }
        case Emotion::SWEAT: {
            Tween sudden = appear(0.2f);
            return fade(sudden);
        }
        default: {
            Tween gentle = appear(0.8f);
            return fade(gentle);
        }
    }
}
