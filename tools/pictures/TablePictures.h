#pragma once

#include <filesystem>
#include <map>

#include "Recipe.h"

// Adds the pictures that the game's tables ask for: one for each deco, item, box and customer, made of the
// icon that their row names. What a list has drawn already stays.
void addTablePictures(const std::filesystem::path& tables, std::map<std::string, Recipe>& recipes);
