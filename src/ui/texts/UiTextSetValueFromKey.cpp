#include "ui/texts/UiTextSetValueFromKey.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiTextSetValueFromKey, Component)
FIELDS(UiTextSetValueFromKey, fromText, textKey, substitutions)

void UiTextSetValueFromKey::OnCreated() {
    if (fromText) textKey = Label()->text;
    if (!textKey.empty()) RefreshText();
}

Handle<Text> UiTextSetValueFromKey::Label() {
    if (!label) label = object.get<Text>();
    return label;
}

void UiTextSetValueFromKey::AddSubstitution(const std::string& value) {
    if (!substitutions.empty() && substitutions.back() != DELIMITER) substitutions += DELIMITER;
    substitutions += value;
}

void UiTextSetValueFromKey::SetSubstitution(const std::string& values) {
    substitutions = values;
    RefreshText();
}

void UiTextSetValueFromKey::RefreshText() {
    if (substitutions.empty()) {
        Label()->text = LocalizeHolder::INSTANCE->GetText(textKey);
        return;
    }
    std::string pieces[6];  // no text has more placeholders
    std::size_t piece = 0;
    for (char each : substitutions)
        if (each != DELIMITER)
            pieces[piece] += each;
        else if (++piece == std::size(pieces))
            throw Error("too many substitutions for " + textKey + ": " + substitutions);
    Label()->text = LocalizeHolder::INSTANCE->GetText(textKey, pieces[0], pieces[1], pieces[2], pieces[3],
                                                      pieces[4], pieces[5]);
}
