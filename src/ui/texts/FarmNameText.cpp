#include "ui/texts/FarmNameText.h"

#include "engine/draw/Font.h"
#include "engine/draw/Text.h"
#include "engine/scene/Assets.h"

void showFarmName(Text& label, const std::string& name, Lang lang) {
    label.text = name;
    label.plain = true;
    label.font = findAsset<Font>(lang == Lang::ZH_TW ? "text_strong_zh_tw" : "text_name_ja");
}
