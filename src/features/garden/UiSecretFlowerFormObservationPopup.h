#pragma once

#include <string>

#include "engine/scene/Component.h"

class Image;
struct Sprite;

// A form from the picture book, as large as life.
class UiSecretFlowerFormObservationPopup : public Component {
public:
    Handle<Image> imgPlant;
    void ChangePlantImageAndHeaderPlantName(const Ref<Sprite>& picture, const std::string& name);
};
