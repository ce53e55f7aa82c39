#pragma once

#include "engine/scene/Component.h"

class Text;

// A titled group of a page, such as one kind of goods in the shop: its background grows with its contents.
class UiMenuGroup : public Component {
public:
    Handle<Text> txtTitle;                        // may be none
    Handle<Object> contents, background, header;  // the header may be none
    float bgBottomPadding = 18;

    void SetTitleText(const std::string& text);
    void DestroyContents();
    void ResizeBackgroundAroundContents();

private:
    void ResizeContents();
};
