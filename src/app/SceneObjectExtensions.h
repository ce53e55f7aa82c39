#pragma once

#include <string>

#include "engine/scene/Object.h"

// Change the layer or tag of an object and all below it. Objects with the excluded layer or tag keep theirs,
// but what is below them changes, too.
namespace SceneObjectExtensions {

void SetLayerRecursively(Object& object, Layer layer, Layer exclusionLayer = Layer(-1));
void SetTagRecursively(Object& object, const std::string& tag, const std::string& exclusionTag);

}  // namespace SceneObjectExtensions
