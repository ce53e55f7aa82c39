#include "ui/popups/UiPopupDim.h"

#include <algorithm>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"

COMPONENT(UiPopupDim, Component)

static std::vector<UiPopupDim*> shown;  // the last one lies on top

void UiPopupDim::OnCreated() { strength = object.get<Image>()->color.a; }
// A popup that is shown again may lie below others.
void UiPopupDim::OnEnabled() {
    Handle<Object> popup = object.parent();
    shown.insert(std::find_if(shown.begin(), shown.end(),
                              [&](const UiPopupDim* each) {
                                  Handle<Object> other = each->object.parent();
                                  return other->parent() == popup->parent() &&
                                         other->index() > popup->index();
                              }),
                 this);
}
void UiPopupDim::OnDisabled() { std::erase(shown, this); }
void UiPopupDim::OnLateUpdate() {
    if (shown.back() == this) ShareDarkness();
}

float UiPopupDim::PopupAlpha() const {
    auto canvas = object.parent()->get<Canvas>();
    return canvas ? canvas->alpha : 1;
}

void UiPopupDim::ShareDarkness() {
    // The sum, so that it stays dark while one popup goes and the next one comes.
    float wanted = 0, darkest = 0;
    for (UiPopupDim* each : shown) {
        wanted += each->strength * each->PopupAlpha();
        darkest = std::max(darkest, each->strength);
    }
    wanted = std::min(wanted, darkest);
    for (auto each = shown.rbegin(); each != shown.rend(); ++each) {
        float most = (*each)->PopupAlpha(), part = std::min(wanted, most);
        (*each)->object.get<Image>()->color.a = most > 0 ? part / most : 0;
        wanted = part < 1 ? 1 - (1 - wanted) / (1 - part) : 0;  // what is left for those below
    }
}
