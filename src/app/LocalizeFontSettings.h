#pragma once

#include "core/records/Lang.h"
#include "engine/base/List.h"

struct Font;

struct LocalizeFontSettings {
    Lang lang = Lang::EN;
    Ref<Font> font;
};
