#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class SpriteAnimation;
struct CharaTalk;

// The characters in a talk. Who speaks comes forward, with the face and the gesture of the line; who listens
// steps back into the shade. A third one takes the place of the one who hasn't spoken for longest.
class TalkCast : public Component {
public:
    Handle<SpriteAnimation> left, right;
    float stepTime = 0.25f;

    void Init(const List<Ref<CharaTalk>>& lines);  // those who speak first are there at once
    void Speak(const CharaTalk& line);
    void CloseMouth();    // call it when the line has been printed; ends the talking, but no other pose
    void LetAllListen();  // nobody speaks
    // How far the tallest character's ears reach up from the lower edge of this object.
    float Height() const { return height; }

private:
    struct Place {
        Handle<SpriteAnimation> figure;
        // "left" or "right", to the middle; a part of the animations' names. Empty for a single speaker.
        std::string looksTo;
        Vec2 spot;  // position while speaking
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
