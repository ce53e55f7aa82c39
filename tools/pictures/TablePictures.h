#pragma once

#include <filesystem>
#include <map>

#include "Recipe.h"

// Adds recipes for what deco_looks.yaml and pictures.yaml in `tables` list: two for each deco, on the farm
// and in lists, and those for items, boxes, customers, cards and so on. Recipes that exist already stay.
void addTablePictures(const std::filesystem::path& tables, std::map<std::string, Recipe>& recipes);
