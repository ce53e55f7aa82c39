#include "features/dock/BloomingPopup.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/motion/UiBouncer.h"

COMPONENT(BloomingPopup, Component)
FIELDS(BloomingPopup, onTouchedEvent, itemImage, itemCountText, bouncer)
HANDLERS(BloomingPopup, OnTouched)

void BloomingPopup::Init(const Ref<Sprite>& picture, const std::string& count) {
    itemImage->sprite = picture;
    itemCountText->text = count;
    bouncer->StartBouncing(UiBouncer::BounceType::CONTINUOUS);
}
