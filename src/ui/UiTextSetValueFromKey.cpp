#include "ui/UiTextSetValueFromKey.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiTextSetValueFromKey, Component)
FIELDS(UiTextSetValueFromKey, m_fromText, m_textKey, m_substitutions)

void UiTextSetValueFromKey::OnCreated() {
    if (m_fromText) m_textKey = Label()->text;
    if (!m_textKey.empty()) RefreshText();
}

Handle<Text> UiTextSetValueFromKey::Label() {
    if (!label) label = object.get<Text>();
    return label;
}

void UiTextSetValueFromKey::AddSubstitution(const std::string& value) {
    if (!m_substitutions.empty() && m_substitutions.back() != DELIMITER) m_substitutions += DELIMITER;
    m_substitutions += value;
}

void UiTextSetValueFromKey::SetSubstitution(const std::string& values) {
    m_substitutions = values;
    RefreshText();
}

void UiTextSetValueFromKey::RefreshText() {
    if (m_substitutions.empty()) {
        Label()->text = LocalizeHolder::INSTANCE->GetText(m_textKey);
        return;
    }
    std::string pieces[6];  // no text has more places
    std::size_t piece = 0;
    for (char each : m_substitutions)
        if (each != DELIMITER)
            pieces[piece] += each;
        else if (++piece == std::size(pieces))
            throw Error("too many substitutions for " + m_textKey + ": " + m_substitutions);
    Label()->text = LocalizeHolder::INSTANCE->GetText(m_textKey, pieces[0], pieces[1], pieces[2], pieces[3],
                                                      pieces[4], pieces[5]);
}
