#include "features/story/TalkCast.h"

#include "core/tables/CharaTalkHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/SpriteAnimation.h"
#include "farm/grid/OwnFarmRecords.h"

COMPONENT(TalkCast, Component)
FIELDS(TalkCast, left, right, stepTime)

static constexpr const char *TALK = "talk", *IDLE = "idle", *CALM = "calm";
static constexpr Color SHADE{0.94f, 0.93f, 0.96f, 1};
static constexpr Vec2 STEP_BACK{12, 26};  // away from the other character, and up
static constexpr float SPEAKING_SIZE = 1.3f, LISTENING_SIZE = 1.06f;

// The skin of a character, by the dress worn on the player's own farm.
static std::string dressOf(int charaId) {
    return "dress_" + std::to_string(OwnFarmRecords().DressOf(charaId));
}

void TalkCast::Init(const List<Ref<CharaTalk>>& lines) {
    places[0] = {left, "right", left->object.position};
    places[1] = {right, "left", right->object.position};
    for (Place& place : places) place.figure->object.hide();
    List<int> speakers;
    for (const Ref<CharaTalk>& line : lines)
        if (!line->narration && !speakers.has(line->talk_chara_id)) speakers.add(line->talk_chara_id);
    constexpr int MINZELI = 3;
    height = left->object.position.y + (speakers.has(MINZELI) ? 466 : 386);
    if (speakers.size() == 1) {  // alone, and turned to the player
        places[0].looksTo = "";
        places[0].spot.x = 0;
    }
    for (int i = 0; i < std::min(speakers.size(), 2); ++i) Seat(places[i], speakers[i]);
    LetAllListen();
}

void TalkCast::Dress(const Place& place, const std::string& mood) {
    place.figure->skin = dressOf(place.charaId) + " " + mood;
}

void TalkCast::Seat(Place& place, int charaId) {
    static const char* const NAMES
    [] = {"bramblo", "peepwick", "minzeli", "hazelmote"};
    if (charaId < 1 || charaId > 4) return;
    place.charaId = charaId;
    std::string side = place.looksTo.empty() ? "" : "_" + place.looksTo;
    place.figure->animations = findAnimations(std::string("bust_") + NAMES[charaId - 1] + side);
    Dress(place, CALM);
    place.figure->play(IDLE);
    place.figure->object.show();
}

TalkCast::Place& TalkCast::PlaceFor(int charaId) {
    for (Place& place : places)
        if (place.charaId == charaId) return place;
    Place& free = places[places[1].lastLine < places[0].lastLine];
    Seat(free, charaId);
    return free;
}

void TalkCast::Speak(const CharaTalk& line) {
    Place& place = PlaceFor(line.talk_chara_id);
    place.lastLine = ++lineCount;
    std::size_t space = line.look.find(' ');
    Dress(place, line.look.empty() ? CALM : line.look.substr(0, space));
    place.figure->play(space == std::string::npos ? TALK : line.look.substr(space + 1));
    speaking = &place;
    for (Place& each : places) Move(each, &each == speaking);
    place.figure->object.setIndex(-1);
}

void TalkCast::CloseMouth() {
    if (speaking && speaking->figure->playing(TALK)) speaking->figure->play(IDLE);
}

void TalkCast::LetAllListen() {
    speaking = nullptr;
    for (Place& place : places) Move(place, false);
}

void TalkCast::Move(Place& place, bool isSpeaking) {
    if (!place.charaId) return;
    if (!isSpeaking) place.figure->play(IDLE);
    float size = isSpeaking ? SPEAKING_SIZE : LISTENING_SIZE, side = &place == &places[0] ? -1 : 1;
    Vec2 to = isSpeaking ? place.spot : place.spot + Vec2{side * STEP_BACK.x, STEP_BACK.y};
    place.step.stop();
    Object& figure = place.figure->object;
    place.step = tween()
                     .to(figure, &Object::position, to, stepTime)
                     .with(figure, &Object::scale, {size, size}, stepTime)
                     .with(place.figure, &Drawing::color, isSpeaking ? Color{} : SHADE, stepTime)
                     .easeAll(Ease::OutCubic);
}
