#pragma once

#include "app/ReadTextFile.h"

// The questions and answers. What they say of picnic points follows the present rules.
class FAQText : public ReadTextFile {
public:
    std::string GetTextFromAsset() const override;
};
