#pragma once

#include "core/tables/BaseHolder.h"

// Colours for texts. Nothing reads this table: fonts and templates have the colours.
struct Theme {
    int id = 0;
    List<int> text_color;
    List<int> important_text_color;
};

class ThemeHolder : public BaseHolder<ThemeHolder, Theme> {};
