#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Text;

// A link of a web page, on a button.
class PageLink : public Component {
public:
    Handle<Text> label;
    void Init(const std::string& text, const Action<>& onFollow);
    void OnClick() { follow(); }

private:
    Action<> follow;
};
