#pragma once

#include <string>

#include "engine/scene/Component.h"

class Text;

// Shows a whole text of content/texts/long, in the player's language or else in English.
class ReadTextFile : public Component {
public:
    Handle<Text> loadTextFileText;
    std::string readTextName;  // "faq"

    virtual std::string GetTextFromAsset() const;
    std::string CreateSuffixedTextName() const;  // "faq_ja"

    void OnCreated() override;
};
