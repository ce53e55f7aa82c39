#pragma once

#include "core/UserDataManager.h"
#include "engine/base/List.h"

// Components that adapt something to the language hold a list of settings, each with its `lang`. This is the
// first one for the given language; null when there is none, and everything stays as it was designed.
template <class Setting>
const Setting* forLanguage(const List<Setting>& settings, Lang lang = UserDataManager::GetLang()) {
    for (const Setting& each : settings)
        if (each.lang == lang) return &each;
    return nullptr;
}
