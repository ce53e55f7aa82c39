#pragma once

#include "engine/scene/Routine.h"

class Canvas;
class CharacterFigure;

// Characters who come to the flowerbeds of the secret garden, water one and go again. Each is at one bed at a
// time, in the dress that it wore when the garden was opened.
class SecretFieldCharaLayer : public Component {
public:
    Handle<Canvas> characterTemplate;
    List<Vec2> charaOffsets;  // where they stand beside a bed, by their ids

    void InitCharas();
    // Sends a random character that is free, if there is any.
    void ShowWateringCharacterRandom(const Handle<Object>& bed, int sortingOrder);
    void DestroyCharas();

private:
    struct Helper {
        int charaId = 0;
        Handle<Canvas> canvas;
    };
    Routine Water(Ref<Helper> who);
    List<Ref<Helper>> helpers, playableCharas;  // all, and those that are at no bed now
};
