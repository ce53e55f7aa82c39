#include "app/SceneObjectExtensions.h"

void SceneObjectExtensions::SetLayerRecursively(Object& object, Layer layer, Layer exclusionLayer) {
    if (object.layer != exclusionLayer) object.layer = layer;
    for (auto& child : object.children()) SetLayerRecursively(*child, layer, exclusionLayer);
}

void SceneObjectExtensions::SetTagRecursively(Object& object, const std::string& tag,
                                              const std::string& exclusionTag) {
    if (object.tag != exclusionTag) object.tag = tag;
    for (auto& child : object.children()) SetTagRecursively(*child, tag, exclusionTag);
}
