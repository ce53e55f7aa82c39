#include "ui/blocker/MoveFarmOverlay.h"

#include "engine/base/Fields.h"
#include "engine/draw/Font.h"
#include "engine/draw/Text.h"
#include "engine/scene/Assets.h"

COMPONENT(MoveFarmOverlay, Component)
FIELDS(MoveFarmOverlay, farmName)

void MoveFarmOverlay::SetFarmName(const std::string& text, Lang lang) {
    farmName->text = text;
    farmName->plain = true;
    farmName->font = findAsset<Font>(lang == Lang::ZH_TW ? "text_strong_zh_tw" : "text_name_ja");
}
