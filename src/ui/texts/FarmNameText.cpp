#include "ui/texts/FarmNameText.h"

#include "app/UserIdFormatter.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Characters.h"
#include "engine/draw/Font.h"
#include "engine/draw/Text.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Object.h"

void showFarmName(Text& label, const std::string& name, Lang lang) {
    label.text = name;
    label.plain = true;
    bool hasEdge = label.font && label.font->outline > 0;  // white on a ribbon
    if (lang == Lang::ZH_TW)
        label.font = findAsset<Font>(hasEdge ? "text_button_zh_tw" : "text_strong_zh_tw");
    else
        label.font = findAsset<Font>(hasEdge ? "text_button_name_ja" : "text_name_ja");
    constexpr float HARDLY_SEEN = 1;  // a name that was made smaller fills its room, give or take a little
    float room = label.object.rect().size.x + HARDLY_SEEN;
    for (int kept = characterCount(name); kept > 1 && label.preferredSize().x > room;)
        label.text =
            name.substr(0, byteOf(name, --kept)) + LocalizeHolder::INSTANCE->GetText("common_ellipsis");
}

void showFarmName(Text& label, int userId, const std::string& name, const std::string& nameLang) {
    Lang lang = Lang::EN;
    UserDataManager::ConvertStringToLang(nameLang, lang);
    showFarmName(label, name.empty() ? UserIdFormatter().AddDividers(std::to_string(userId)) : name, lang);
}
