#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class SpriteAnimation;
struct CharaTalk;

// The friends in a talk. Who speaks comes forward, with the face and the gesture of the line; who listens
// steps back into the shade. A third one takes the place of whoever hasn't spoken for longest.
class TalkCast : public Component {
public:
    Handle<SpriteAnimation> left, right;
    float stepTime = 0.25f;

    void Init(const List<Ref<CharaTalk>>& lines);  // those who speak first are there at once
    void Speak(const CharaTalk& line);
    void CloseMouth();                       // the line is written; a pose may go on
    void ListenToAll();                      // nobody speaks
    float Height() const { return height; }  // up to the ears of the highest who speaks

private:
    struct Place {
        Handle<SpriteAnimation> figure;
        std::string looksTo;  // the middle: a part of the animations' names
        Vec2 spot;            // of who speaks
        int charaId = 0, lastLine = 0;
        Tween step;
    };
    void Seat(Place& place, int charaId);
    Place& PlaceFor(int charaId);
    void Move(Place& place, bool isSpeaking);
    static void Dress(const Place& place, const std::string& mood);

    Place places[2];
    Place* speaking = nullptr;
    int lineCount = 0;
    float height = 0;
};
