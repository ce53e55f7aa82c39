#pragma once

#include "core/records/Lang.h"
#include "core/records/PresentType.h"
#include "core/tables/BaseHolder.h"
#include "core/tables/TextFormat.h"

// A text that the player reads, in all languages.
struct Localize {
    std::string key;
    std::string ja;
    std::string en;
    std::string zh_tw;
};

// All texts of the game, in the player's language. A text that is missing or broken shows its key instead,
// with a mark that tells what is wrong; nothing fails.
class LocalizeHolder : public BaseHolder<LocalizeHolder, Localize> {
public:
    static void SetMap(Lang lang);  // the texts of the live table are in this language from now on
    bool HasText(const std::string& key) const { return map.has(key); }

    template <class... A>
    std::string GetText(const std::string& key, const A&... arguments) const {
        return Text(key, {TextArgument(arguments)...});
    }
    std::string GetProducerName(int category) const;  // the name of a tab of the deco list
    std::string GetOrderDestName(int id) const { return Text("order_", id); }
    std::string GetUserHelpText(int id) const { return Text("user_help_", id); }
    std::string GetWelcomePackButtonTitle(int id) const;
    std::string GetCharaName(int id) const { return Text("chara_", id); }
    std::string GetTalkCharaName(int id) const { return Text("talk_chara_name_", id); }
    std::string GetBoxName(int id) const { return Text("box_", id); }
    std::string GetRarityName(int rarity) const { return Text("rarity_", rarity); }
    std::string GetQuestName(int id) const { return Text("quest_name_", id); }
    // `hatakeVer`: the quest is about what grows on the fields, and has a sentence of its own.
    std::string GetQuestDetails(int questType, int requiredNum, bool hatakeVer,
                                const std::string& requiredObject) const;
    std::string GetDecoName(int id) const { return Text("deco_name_", id); }
    std::string GetCardName(int id) const { return Text("card_", id); }
    std::string GetJewelPurchaseName(int id) const { return Text("jewel_purchase_", id); }
    std::string GetItemName(int id) const { return Text("item_name_", id); }
    std::string GetShopBuyConfirmItem(PresentType type) const {
        return Text("menu_shop_buy_confirm_", int(type));
    }
    std::string GetItemGuide(int itemId) const;       // where the item comes from, or what it is for
    static std::string InSentence(std::string name);  // English names without their capitals
    struct NarrationTexts {
        std::string title, body, titleKey, bodyKey;
    };
    NarrationTexts GetNarration(int id) const;
    std::string GetProfileIconName(int id) const { return Text("profile_icon_", id); }
    std::string GetSpecialNetError(int errorCode) const { return Text("special_net_error_", errorCode); }
    std::string GetPresentTypeOrName(PresentType type, int id) const;  // "Card", and things by their names
    std::string GetPresentName(PresentType type, int id) const;        // "A day at the sea"
    std::string GetPresentInWords(PresentType type, int id, int count) const;  // "Hammer ×5"
    std::string GetPicnicPointHelpText() const;
    std::string GetRarityIconText(int rarity, bool useRarityNameIfIconNotExists) const;
    std::string GetNotificationText(int type, int variation) const;
    std::string GetSecretFlowerName(int id) const { return Text("secret_flower_", id); }
    std::string GetWelcomePackPopupHeaderTitleName(int packageId) const {
        return Text("popup_welcome_pack_header_", packageId);
    }
    std::string GetSubscriptionCourseName(int id) const { return Text("subscription_name_", id); }
    std::string GetDressUpItemName(int id, bool exceptNewline) const;
    static std::string GetCharaTalkKey(int id);  // these two are keys, not texts
    static std::string GetCharaTalkTitleKey(int id);

private:
    void AfterLoadProcess() override {}
    std::string Text(const std::string& key, std::initializer_list<TextArgument> arguments) const;
    std::string Text(const char* family, int id) const;
    Map<std::string, std::string> map;
};
