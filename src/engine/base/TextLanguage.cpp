#include "engine/base/TextLanguage.h"

std::string textLanguage = "en";
