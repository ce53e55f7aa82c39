#pragma once

#include "app/ReadTextFile.h"

// The text of the FAQ, in which the current rules for picnic points are filled in.
class FAQText : public ReadTextFile {
public:
    std::string GetTextFromAsset() const override;
};
