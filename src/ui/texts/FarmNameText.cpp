#include "ui/texts/FarmNameText.h"

#include <limits>

#include "core/tables/LocalizeHolder.h"
#include "engine/draw/AutoLayout.h"
#include "engine/draw/Font.h"
#include "engine/draw/Text.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Object.h"
#include "engine/touch/Characters.h"

// A label that grows with its text has more room than its present size.
static float roomFor(const Text& label) {
    auto layout = label.object.get<AutoLayout>();
    if (!layout || !layout->fitWidth) return label.object.rect().size.x;
    return layout->widest > 0 ? layout->widest : std::numeric_limits<float>::max();
}

void showFarmName(Text& label, const std::string& name, Lang lang) {
    label.text = name;
    label.plain = true;
    label.font = findAsset<Font>(lang == Lang::ZH_TW ? "text_strong_zh_tw" : "text_name_ja");
    float room = roomFor(label);
    for (int kept = characterCount(name); kept > 1 && label.preferredSize().x > room;)
        label.text =
            name.substr(0, byteOf(name, --kept)) + LocalizeHolder::INSTANCE->GetText("common_ellipsis");
}
