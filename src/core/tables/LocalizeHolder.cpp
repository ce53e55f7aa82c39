/*
 * Turns keys into texts of one language. SetMap picks the column of a language and builds the map
 * from key to text; the getters choose or build a key, usually from a prefix and a number, and end
 * in the private Text, which looks the key up and fills in the arguments. The getters for presents
 * build on each other, from the kind of a present to its own name to a name with its count. SetMap
 * has to run after a new table is installed, because the map belongs to the instance and starts
 * out empty.
 */
#include "core/tables/LocalizeHolder.h"

#include <algorithm>

#include "core/Rarity.h"
#include "core/UserDataManager.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/base/TextLanguage.h"

FIELDS(Localize, key, ja, en, zh_tw)
FIELDS(LocalizeHolder, rows)

void LocalizeHolder::SetMap(Lang lang) {
    // A pointer to the column, so one loop serves all languages. Any value other than ZH_TW and JA
    // falls back to English.
    auto text = lang == Lang::ZH_TW ? &Localize::zh_tw : lang == Lang::JA ? &Localize::ja : &Localize::en;
    Map<std::string, std::string> texts;
    for (const Ref<Localize>& row : INSTANCE->rows) texts.set(row->key, (*row).*text);
    INSTANCE->map = texts;
    // Set together with the map, and by the same choice, so that both stand for the same language.
    textLanguage = lang == Lang::ZH_TW ? "zh_tw" : lang == Lang::JA ? "ja" : "en";
}

std::string LocalizeHolder::Text(const std::string& key,
                                 std::initializer_list<TextArgument> arguments) const {
    if (!map.has(key)) return "NO KEY: " + key;
    const std::string& text = map[key];
    if (text.empty()) return "EMPTY :" + key;
    // Without arguments the text never reaches fillText, so braces in it come out as they are.
    if (!arguments.size()) return text;
    try {
        return fillText(text, arguments);
    } catch (const Error&) {
        // An Error from fillText ends here: one bad placeholder spoils only its own text, not the
        // screen that asked for it.
        return "FORMAT ERROR: " + key;
    }
}

// The number follows the family without padding or separator, so the family brings its own
// underscore: "chara_" and 3 give "chara_3".
std::string LocalizeHolder::Text(const char* family, int id) const {
    return Text(family + std::to_string(id), {});
}

std::string LocalizeHolder::GetProducerName(int category) const {
    static const char* const names[] = {"all",        "production", "building", "natural",
                                        "artificial", "fence",      "road"};
    // The category is an index into the names, so their order matters: 0 is "all" and 6 is "road".
    // Below 0 or from 7 on, the general text is used.
    if (category < 0 || category >= int(std::size(names))) return GetText("PRODUCTION_TYPE");
    return GetText(std::string("menu_item_label_category_") + names[category]);
}

std::string LocalizeHolder::GetWelcomePackButtonTitle(int id) const {
    // D2 pads the number to two digits, so id 3 asks for the key that ends in "_03".
    return GetText(fillText("menu_shop_welcome_pack_button_title_{0:D2}", {id}));
}

std::string LocalizeHolder::GetQuestDetails(int questType, int requiredNum, bool hatakeVer,
                                            const std::string& requiredObject) const {
    // Type 5 gives "quest_achieve_5", or "quest_achieve_5_hatake" for the fields.
    std::string key = "quest_achieve_" + std::to_string(questType) + (hatakeVer ? "_hatake" : "");
    // The amount is argument 0 and the object argument 1; the placeholders in the texts depend on
    // this order.
    return GetText(key, formatAmount(requiredNum), requiredObject);
}

std::string LocalizeHolder::GetItemGuide(int itemId) const {
    Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(itemId);
    // The producer stays null when the item has no production row or its deco has no row among the
    // producers.
    Ref<ProductionBase> producer = item ? ProductionBaseHolder::INSTANCE->FindById(item->deco_id) : nullptr;
    if (!producer) return Text("item_guide_", itemId);
    // The number of the enum value is part of the key: Kitchen, the fifth value, asks for
    // "item_guide_type4". Reordering ProductionType would pick the wrong sentences.
    return GetText("item_guide_type" + std::to_string(int(producer->type)),
                   InSentence(GetDecoName(item->deco_id)));
}
std::string LocalizeHolder::InSentence(std::string name) {
    // Lowers every capital from A to Z, also inside the name. The name comes by value, so the
    // caller's string stays as it was.
    if (UserDataManager::IsLangEn())
        for (char& c : name)
            if (c >= 'A' && c <= 'Z') c = char(c - 'A' + 'a');
    return name;
}

LocalizeHolder::NarrationTexts LocalizeHolder::GetNarration(int id) const {
    // These two are the keys; in the result, the fields called title and body hold the texts
    // instead.
    std::string title = "narration_title_" + std::to_string(id),
                body = "narration_content_" + std::to_string(id);
    return {GetText(title), GetText(body), title, body};
}

// Cards and profile icons get just the word for their kind, and their id is ignored. The kinds at
// the end have no text here; GetPresentName deals with them before it falls back to this method.
std::string LocalizeHolder::GetPresentTypeOrName(PresentType type, int id) const {
    switch (type) {
        case PresentType::JEWEL_FREE:
        case PresentType::JEWEL_PAID: return GetText("common_jewel");
        case PresentType::COIN: return GetText("common_coin");
        case PresentType::XP: return GetText("common_xp");
        case PresentType::ITEM: return GetItemName(id);
        case PresentType::DECO: return GetDecoName(id);
        case PresentType::CARD: return GetText("common_card");
        case PresentType::PROFILE_ICON: return GetText("common_profile_icon");
        case PresentType::PRESENT_BOX: return GetBoxName(id);
        case PresentType::CHARA_TALK: {
            // The id of such a present isn't the number in the title key; the event group has to
            // be looked up first.
            int talk = EventScriptHolder::INSTANCE->GetEventGroupIdOfCharaTalkStartEventSpecifiedId(id);
            return GetText(GetCharaTalkTitleKey(talk));
        }
        case PresentType::MILE:
        case PresentType::RECYCLE_POINT:
        case PresentType::DRESS_UP:
        case PresentType::NONE: break;
    }
    return "";
}

std::string LocalizeHolder::GetPresentName(PresentType type, int id) const {
    switch (type) {
        case PresentType::CARD: return GetCardName(id);
        case PresentType::PROFILE_ICON: return GetProfileIconName(id);
        case PresentType::DRESS_UP: return GetDressUpItemName(id, true);
        case PresentType::MILE: return GetText("menu_shop_title_point_shop");
        case PresentType::RECYCLE_POINT: return GetText("menu_item_sort_type_recycle_point");
        default: return GetPresentTypeOrName(type, id);
    }
}

std::string LocalizeHolder::GetPresentInWords(PresentType type, int id, int count) const {
    std::string name = GetPresentName(type, id);
    // A talk takes two lines, the heading and then its title, and its count is left out.
    if (type == PresentType::CHARA_TALK) return GetText("popup_picnic_chara_talk_reward") + "\n" + name;
    // A count of 1 or less shows the name alone; with 5, the text "common_number" filled with 5
    // follows after a space.
    return count > 1 ? name + " " + GetText("common_number", count) : name;
}

std::string LocalizeHolder::GetPicnicPointHelpText() const {
    // A negative setting counts as 0, so a bonus never lowers the points shown.
    auto bonus = [](const char* key) { return std::max(0, SettingHolder::INSTANCE->FindValueByKey(key)); };
    int mutualMore5 = bonus("picnic_follow_bonus_mutual_more5");
    // The first number is the sum of the next one and the fourth. With a setting of -1 the bonus
    // is 0 and the sum is just PICNIC_POINT_4_CHAR.
    return GetText("popup_picnic_point_help_body", mutualMore5 + UserDataManager::PICNIC_POINT_4_CHAR,
                   UserDataManager::PICNIC_POINT_4_CHAR, UserDataManager::PICNIC_POINT_3_CHAR, mutualMore5,
                   bonus("picnic_follow_bonus_mutual_more1"), bonus("picnic_follow_bonus_more1"));
}

std::string LocalizeHolder::GetRarityIconText(int rarity, bool useRarityNameIfIconNotExists) const {
    // Rarities from RARE up become a sprite tag inside the text. Lower ones have no icon, so the
    // caller chooses between the name and nothing.
    if (rarity >= Rarity::RARE) return "<sprite name=\"rarity_icon_" + std::to_string(rarity) + "\">";
    return useRarityNameIfIconNotExists ? GetRarityName(rarity) : "";
}

std::string LocalizeHolder::GetNotificationText(int type, int variation) const {
    return GetText("local_notification_text_" + std::to_string(type) + "_" + std::to_string(variation));
}

std::string LocalizeHolder::GetDressUpItemName(int id, bool exceptNewline) const {
    std::string name = Text("chara_dress_", id);
    if (!exceptNewline) return name;
    std::erase(name, '\r');
    // Has to come before the line breaks are erased: English needs a space where a line ended,
    // while Japanese and Chinese join up without one.
    if (UserDataManager::IsLangEn()) std::replace(name.begin(), name.end(), '\n', ' ');
    std::erase(name, '\n');
    return name;
}

std::string LocalizeHolder::GetCharaTalkKey(int id) { return "chara_talk_" + std::to_string(id); }
std::string LocalizeHolder::GetCharaTalkTitleKey(int id) { return "chara_talk_title_" + std::to_string(id); }
