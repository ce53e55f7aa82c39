#pragma once

#include <string>

#include "engine/scene/Object.h"

// Changes of an object and all below it; those that have the excluded value keep it.
namespace SceneObjectExtensions {

void SetLayerRecursively(Object& object, Layer layer, Layer exclusionLayer = Layer(-1));
void SetTagRecursively(Object& object, const std::string& tag, const std::string& exclusionTag);

}  // namespace SceneObjectExtensions
