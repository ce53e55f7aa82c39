#pragma once

#include "core/tables/LocalizeHolder.h"
#include "engine/scene/Component.h"

class AutoLayout;
class UiPopupScript;

// What the standard dialogs share: texts, given as they are or by their keys, and whatever else is placed
// into the body.
class UiDialog : public Component {
public:
    Handle<Object> bodyRect;
    Handle<AutoLayout> window;

    void SetTitle(const std::string& text);
    void SetTitleFromKey(const std::string& key);
    void SetBodyText(const std::string& text);
    template <class... A>
    void SetBodyTextFromKey(const std::string& key, const A&... arguments) {
        SetBodyText(LocalizeHolder::INSTANCE->GetText(key, arguments...));
    }
    void SetContent(Handle<Object> content);
    void SetBackDisabled(bool disabled);

    void OnCreated() override;
    void OnStarted() override;

protected:
    static void SetLabel(Handle<class Text> label, const std::string& text);
    Handle<UiPopupScript> basePopup;
};
