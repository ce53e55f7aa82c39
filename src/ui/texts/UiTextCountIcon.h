#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

class Image;
class Text;
struct ColorVar;
struct Font;
struct Sprite;

// A count beside its icon, such as a price. What isn't enough shows in a colour of its own.
class UiTextCountIcon : public Component {
public:
    struct Data {
        int count = -1;  // below 0: `countText` shows instead
        std::string countText;
        bool countNotEnough = false;
        Ref<Sprite> iconSprite;
        bool hideIcon = false;
        Ref<ColorVar> overwriteNotEnoughColor;
    };
    bool showPrefix = true;                  // "×12"
    bool showFreeTextWhenZero = false;       // "Free"
    bool showCenter = false;                 // the count moves to the middle if Init hides the icon
    std::string countToStringFormat = "N0";  // see TextFormat.h
    Ref<ColorVar> notEnoughColor;
    Ref<Font> notEnoughFont;  // for the count while it isn't enough; null: the usual one
    Handle<Text> txtPrice;
    Handle<Image> imgIcon;  // may be none

    void Init(const Data& data);
    void SetCount(int count, bool notEnough = false);
    void SetCount(const std::string& text, bool notEnough = false);
    void SetFree();  // shows "Free" and hides the icon, which only the next Init shows again
    void SetSprite(Ref<Sprite> sprite);
    void SetNotEnoughColorActive(bool active);
    void SetNormalColor(Color color);
    Color GetNormalColor() const;
    std::string GetTextInFormat(int count) const;
    void SetPriceTxtFontSize(float size);
    bool notEnoughColorActive() const { return isNotEnough; }
    const std::string& countText() const { return shownText; }  // as it was shown last

private:
    std::string shownText;
    bool isNotEnough = false, normalColorSet = false;
    Color normalColor;
    Ref<Font> normalFont;
};
