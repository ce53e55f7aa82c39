#pragma once

#include <string>

#include "core/records/Lang.h"

class Text;

// Shows what a player has called a farm: as it was typed, in the letters of the language that it was written
// in, and as much of it as there is room for.
void showFarmName(Text& label, const std::string& name, Lang lang);
// For another player's farm. Shows the player's id as long as the farm has no name.
void showFarmName(Text& label, int userId, const std::string& name, const std::string& nameLang);
