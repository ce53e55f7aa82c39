#pragma once

#include "engine/scene/Component.h"
#include "net/WebviewConstantUrls.h"

class Text;

// Opens one of the pages about the game, with its own label as the title.
class AboutButton : public Component {
public:
    WebviewConstantUrls::About about = WebviewConstantUrls::About::TERMS;
    Handle<Text> uiText;
    void OnClick();
};
