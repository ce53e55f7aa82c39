#include "features/story/FAQText.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"

COMPONENT(FAQText, ReadTextFile)

std::string FAQText::GetTextFromAsset() const {
    static const std::string PLACEHOLDER = "{{a_picnic_point}}";
    std::string text = ReadTextFile::GetTextFromAsset(),
                points = LocalizeHolder::INSTANCE->GetPicnicPointHelpText();
    for (std::size_t at = 0; (at = text.find(PLACEHOLDER, at)) != text.npos; at += points.size())
        text.replace(at, PLACEHOLDER.size(), points);
    return text;
}
