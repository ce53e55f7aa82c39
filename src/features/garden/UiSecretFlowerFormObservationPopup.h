#pragma once

#include <string>

#include "engine/scene/Component.h"

class Image;
struct Sprite;

// Shows a large picture of a form from the picture book.
class UiSecretFlowerFormObservationPopup : public Component {
public:
    Handle<Image> imgPlant;
    void ChangePlantImageAndHeaderPlantName(const Ref<Sprite>& picture, const std::string& name);
};
