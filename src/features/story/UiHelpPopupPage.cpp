#include "features/story/UiHelpPopupPage.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/UserHelpHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(UiHelpPopupPage, Component)
FIELDS(UiHelpPopupPage, txtCentre, txtBottom, imgImage, imgOutline, imgDropShadow, outlinePadding,
       dropShadowOffset)

void UiHelpPopupPage::Init(const InitData& data) {
    bool hasPicture = bool(data.sprite);
    for (const Handle<Image>& image : {imgImage, imgOutline, imgDropShadow}) image->object.show(hasPicture);
    txtBottom->object.show(hasPicture);
    txtCentre->object.show(!hasPicture);
    (hasPicture ? txtBottom : txtCentre)->text = data.text;
    if (hasPicture) ShowPicture(data.sprite);
}

void UiHelpPopupPage::ShowPicture(const Ref<Sprite>& sprite) {
    for (const Handle<Image>& image : {imgImage, imgOutline, imgDropShadow}) image->sprite = sprite;
    Vec2 size = Fit(sprite->size, imgImage->object.rect().size), place = imgImage->object.position;
    imgImage->object.resize(size);
    for (const Handle<Image>& behind : {imgOutline, imgDropShadow}) {
        behind->object.resize(size + outlinePadding * 2);
        behind->object.position = place;
    }
    imgDropShadow->object.position = place + dropShadowOffset;
}

Vec2 UiHelpPopupPage::Fit(Vec2 picture, Vec2 box) {
    float scale = std::min(1.f, std::min(box.x / picture.x, box.y / picture.y));
    return picture * scale;
}

Ref<Sprite> UiHelpPopupPage::PictureOf(const UserHelp& page) {
    if (!page.help_image) return {};
    return SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::USER_HELP_IMAGE, page.help_image,
                                                       UserDataManager::GetLang());
}
