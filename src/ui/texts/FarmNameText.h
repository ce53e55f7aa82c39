#pragma once

#include <string>

#include "core/records/Lang.h"

class Text;

// Shows what a player has called a farm: as it was typed, in the letters of the language that it was written
// in, and as much of it as there is room for.
void showFarmName(Text& label, const std::string& name, Lang lang);
// Of another player: the id, as long as there is no name.
void showFarmName(Text& label, int userId, const std::string& name, const std::string& nameLang);
