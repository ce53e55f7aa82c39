#pragma once

#include <string>

#include "engine/scene/Component.h"

class Text;

// Shows a text of the game by its key on the label of its object, with values for its placeholders.
class UiTextSetValueFromKey : public Component {
public:
    static constexpr char DELIMITER = ';';  // between the values in `substitutions`
    bool fromText = false;                  // the label itself holds the key
    std::string textKey, substitutions;

    void SetSubstitution(const std::string& values);
    // These don't change the label before the next RefreshText.
    void SetTextKey(const std::string& key) { textKey = key; }
    void AddSubstitution(const std::string& value);
    void RefreshText();

    void OnCreated() override;

private:
    Handle<Text> Label();
    Handle<Text> label;
};
