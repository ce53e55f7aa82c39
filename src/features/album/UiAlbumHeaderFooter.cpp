#include "features/album/UiAlbumHeaderFooter.h"

#include "engine/base/Fields.h"
#include "engine/base/Random.h"
#include "engine/draw/Image.h"

COMPONENT(UiAlbumHeaderFooter, Component)
FIELDS(UiAlbumHeaderFooter, iconRotateDelay, rotationTime, charms)

void UiAlbumHeaderFooter::OnCreated() {
    List<Ref<Sprite>> pictures;
    for (auto& charm : charms->children()) pictures.add(charm->get<Image>()->sprite);
    shuffle(pictures);
    for (int i = 0; i < pictures.size(); ++i) charms->child(i)->get<Image>()->sprite = pictures[i];
}

void UiAlbumHeaderFooter::StartIconRotationTweens(float angle) {
    turning.stop();
    turning = tween().wait(iconRotateDelay);
    bool isFirst = true;
    for (auto& charm : charms->children()) {
        if (isFirst)
            turning.to(charm, &Object::angle, angle, rotationTime);
        else
            turning.with(charm, &Object::angle, angle, rotationTime);
        isFirst = false;
    }
}
