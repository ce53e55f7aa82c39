#include "features/garden/UiSecretFlowerFormObservationPopup.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiSecretFlowerFormObservationPopup, Component)
FIELDS(UiSecretFlowerFormObservationPopup, imgPlant)

void UiSecretFlowerFormObservationPopup::ChangePlantImageAndHeaderPlantName(const Ref<Sprite>& picture,
                                                                            const std::string& name) {
    imgPlant->sprite = picture;
    object.get<UiPopupScript>()->SetTitle(name);
}
