#pragma once

#include <filesystem>
#include <map>

#include "Recipe.h"

// Adds recipes for the pictures that the game's tables need: one for each deco, item, box and customer, made
// of the icon that the row names. Recipes that exist already stay.
void addTablePictures(const std::filesystem::path& tables, std::map<std::string, Recipe>& recipes);
