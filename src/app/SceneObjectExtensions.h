#pragma once

#include <string>

#include "engine/scene/Object.h"

// Change the layer or tag of an object and all below it, except for objects that have the excluded one.
namespace SceneObjectExtensions {

void SetLayerRecursively(Object& object, Layer layer, Layer exclusionLayer = Layer(-1));
void SetTagRecursively(Object& object, const std::string& tag, const std::string& exclusionTag);

}  // namespace SceneObjectExtensions
