#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"
#include "features/mainscreen/MainPages.h"

struct Font;

// The bar of buttons at the main screen's lower edge, one for each page. The open page's button stands on a
// small hill; when another one opens, the hill glides there and the chick beside it hops along.
class PageButtons : public Component {
public:
    static constexpr Vec2 BASE_SCALE{1, 1}, SELECTED_SCALE{1.2f, 1.2f};
    static constexpr float BASE_POSITION = 77, SELECTED_POSITION = 90;  // y of a button

    List<Handle<Object>> buttons;  // in the order of the pages, like the places of hill and chick
    Handle<Object> hill, chick;
    List<Vec2> hillPlaces, chickPlaces;
    Color nameColor, selectedNameColor;
    Ref<Font> nameFont, selectedNameFont;
    Event<int> onChosen;

    void Choose(int page) { onChosen.raise(page); }
    void Select(MainPage page);

private:
    void SetMenuButtonPositionScale(int index, bool isSelected);
    void MoveHill(int to);
    int selected = -1;
    Tween moving;
};
