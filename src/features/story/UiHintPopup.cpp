#include "features/story/UiHintPopup.h"

#include "app/SpriteDirectory.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/story/HintList.h"
#include "features/story/HintText.h"

COMPONENT(UiHintPopup, Component)
FIELDS(UiHintPopup, hintTextTemplate, textsParent, dockPicture, flowerbedPicture)

void UiHintPopup::Init() {
    for (const Handle<Object>& row : textsParent->children()) destroy(row);
    HintList hints = HintList::OfPlayer();
    for (const Hint& hint : hints.Rows()) {
        auto row = instantiate(hintTextTemplate, textsParent);
        Describe(*row, hint, hints);
        row->SetActiveClearOverlayImage(hint.isDone);
    }
}

void UiHintPopup::Describe(HintText& row, const Hint& hint, const HintList& hints) const {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    auto show = [&](const std::string& name, const Ref<Sprite>& picture) {
        row.SetText(texts.GetText("hint_title_" + name), texts.GetText("hint_detail_" + name));
        row.SetPicture(picture);
    };
    auto pictureOf = [](int decoId) {
        return SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::DECO_THUMB, decoId);
    };
    auto tree = [&](int decoId, int number = 0) {
        show("tree_" + std::to_string(decoId) + (number ? "_" + std::to_string(number) : ""),
             pictureOf(decoId));
    };
    if (hint.id == hints.dock) return show("dock_open", dockPicture);
    if (hint.id == hints.flowerbed) return show("secret_flowerbed_open", flowerbedPicture);
    if (hint.id == hints.appleTree || hint.id == hints.cherryTree) return tree(hint.id);
    if (int number = hint.id - hints.honeyTree; number >= 0 && number < 3)
        return tree(hints.honeyTree, number + 1);

    Ref<Level> level = LevelHolder::INSTANCE->FindByLevelUpDecoId(hint.id);
    row.SetText(texts.GetText("hint_title_function_open", texts.GetDecoName(hint.id)),
                texts.GetText("hint_detail_function_open", level->id));
    row.SetPicture(pictureOf(hint.id));
}
