#include "features/story/HintText.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(HintText, Component)
FIELDS(HintText, hintText, hintExpantionText, picture, clearOverlayImage)

void HintText::SetText(const std::string& hint, const std::string& hintExpantion) {
    hintText->text = hint;
    hintExpantionText->text = hintExpantion;
}
void HintText::SetPicture(const Ref<Sprite>& sprite) { picture->sprite = sprite; }
void HintText::SetActiveClearOverlayImage(bool isDone) { clearOverlayImage->show(isDone); }
