#include "core/tables/MasterTables.h"

#include "core/tables/AnimationSpeedHolder.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/CardHolder.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/CharaDressShopHolder.h"
#include "core/tables/CharaHolder.h"
#include "core/tables/CharaLinkTypeHolder.h"
#include "core/tables/CharaTalkHolder.h"
#include "core/tables/CoinHolder.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/DressedDecoCharaLinkHolder.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/ExpansionCostHolder.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/FacilityHolder.h"
#include "core/tables/FarmBackgroundHolder.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/JewelHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/LimitedIapHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/LoginBonusTypeHolder.h"
#include "core/tables/LotteryHolder.h"
#include "core/tables/NarrationHolder.h"
#include "core/tables/OrderHolder.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "core/tables/PointTradeShopHolder.h"
#include "core/tables/PriceDecoHolder.h"
#include "core/tables/ProdEventHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/ProfileIconHolder.h"
#include "core/tables/QuestHolder.h"
#include "core/tables/RandomLoginBonusHolder.h"
#include "core/tables/RandomNotificationHolder.h"
#include "core/tables/RecycleShopHolder.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "core/tables/SecretFlowerHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/ShopDailyHolder.h"
#include "core/tables/ShopSlotHolder.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "core/tables/SubscriptionFirstTimeBonusHolder.h"
#include "core/tables/ThemeHolder.h"
#include "core/tables/UserHelpHolder.h"
#include "core/tables/VideoFreeLotteryDecoHolder.h"
#include "core/tables/WarehouseHolder.h"
#include "core/tables/WelcomePackageHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/Resources.h"

FIELDS(MasterJson, animSpeed, box, card, chara, charaTalk, coin, deco, decoArrangeRank, charaLinkType,
       eventScript, expansion, expansionCost, item, jewel, limitedIap, localize, lv, narration, order,
       picnicEventType, loginBonusType, priceDeco, prodBase, prodItem, profileIcon, quest, setting, shopDaily,
       shopSlot, theme, userHelp, warehouse, welcomepackage, randomNotification, secretFlower,
       secretFlowerGrowth, foodFunctionUpgrade, functionArrangeCondition, subscriptionCourse,
       subscriptionFirstTimeBonus, pointTradeShop, lottery, decoCharaLinkSe, charaDress, dressedDecoCharaLink,
       charaDressShop, farmBackground, randomLoginBonus, videoFreeLotteryDeco, recycleShop, prodEvent)

namespace {

struct Table {
    const char* resource;  // "Json/" + this is the app's copy
    const Type& type;
    AnyRef& live;
    Func<AnyRef(const MasterJson&)> inLogin;
    Func<void(MasterJson&, const AnyRef&)> putInLogin;

    AnyRef Read() const {
        AnyRef holder = type.makeRecord();
        std::string path = std::string("Json/") + resource + ".json";
        try {
            fromJson(readText(path), holder.raw(), type);
        } catch (const Error& error) {
            throw Error("the table " + path + " can't be read: " + error.what());
        }
        return holder;
    }
};

template <class Holder>
Table table(const char* resource, Ref<Holder> MasterJson::*inLogin) {
    if (!Holder::INSTANCE) Holder::INSTANCE = make<Holder>();
    if (!inLogin) return {resource, typeOf<Holder>, Holder::INSTANCE, {}, {}};
    return {resource, typeOf<Holder>, Holder::INSTANCE,
            [inLogin](const MasterJson& login) { return AnyRef(login.*inLogin); },
            [inLogin](MasterJson& login, const AnyRef& to) { login.*inLogin = Ref<Holder>(to); }};
}

// In the order in which they come into force: some look things up in an earlier one.
const Table tables[] = {
    table("anim_speed", &MasterJson::animSpeed),
    table("box", &MasterJson::box),
    table("card", &MasterJson::card),
    table("chara", &MasterJson::chara),
    table("chara_talk", &MasterJson::charaTalk),
    table("coin", &MasterJson::coin),
    table("deco", &MasterJson::deco),
    table("deco_arrange_rank", &MasterJson::decoArrangeRank),
    table("chara_link_type", &MasterJson::charaLinkType),
    table("event_script", &MasterJson::eventScript),
    table("expansion", &MasterJson::expansion),
    table("expansion_cost", &MasterJson::expansionCost),
    table("item", &MasterJson::item),
    table<FacilityHolder>("facility", nullptr),  // logins don't bring it
    table("jewel", &MasterJson::jewel),
    table("limited_iap", &MasterJson::limitedIap),
    table("localize", &MasterJson::localize),
    table("lv", &MasterJson::lv),
    table("narration", &MasterJson::narration),
    table("order", &MasterJson::order),
    table("picnic_event_type", &MasterJson::picnicEventType),
    table("login_bonus_type", &MasterJson::loginBonusType),
    table("price_deco", &MasterJson::priceDeco),
    table("prod_base", &MasterJson::prodBase),
    table("prod_item", &MasterJson::prodItem),
    table("profile_icon", &MasterJson::profileIcon),
    table("quest", &MasterJson::quest),
    table("setting", &MasterJson::setting),
    table("shop_daily", &MasterJson::shopDaily),
    table("shop_slot", &MasterJson::shopSlot),
    table("theme", &MasterJson::theme),
    table("user_help", &MasterJson::userHelp),
    table("warehouse", &MasterJson::warehouse),
    table("welcome_package", &MasterJson::welcomepackage),
    table("random_notification", &MasterJson::randomNotification),
    table("secret_flower", &MasterJson::secretFlower),
    table("secret_flower_growth", &MasterJson::secretFlowerGrowth),
    table("food_function_upgrade", &MasterJson::foodFunctionUpgrade),
    table("function_arrange_condition", &MasterJson::functionArrangeCondition),
    table("subscription_course", &MasterJson::subscriptionCourse),
    table("subscription_first_time_bonus", &MasterJson::subscriptionFirstTimeBonus),
    table("point_trade_shop", &MasterJson::pointTradeShop),
    table("lottery", &MasterJson::lottery),
    table("deco_chara_link_se", &MasterJson::decoCharaLinkSe),
    table("chara_dress", &MasterJson::charaDress),
    table("dressed_deco_chara_link", &MasterJson::dressedDecoCharaLink),
    table("chara_dress_shop", &MasterJson::charaDressShop),
    table("farm_background", &MasterJson::farmBackground),
    table("random_login_bonus", &MasterJson::randomLoginBonus),
    table("video_free_lottery_deco", &MasterJson::videoFreeLotteryDeco),
    table("recycle_shop", &MasterJson::recycleShop),
    table("prod_event", &MasterJson::prodEvent),
};

}  // namespace

void MasterTables::LoadLocal(Lang lang) {
    List<AnyRef> read;
    for (const Table& table : tables) read.add(table.Read());
    int next = 0;
    for (const Table& table : tables) AnyHolder::Install(table.live, read[next++], table.type);
    LocalizeHolder::SetMap(lang);
}

Ref<MasterJson> MasterTables::ReadLocal() {
    Ref<MasterJson> login = make<MasterJson>();
    for (const Table& table : tables)
        if (table.inLogin) table.putInLogin(*login, table.Read());
    return login;
}

void MasterTables::Check(const MasterJson& login) {
    for (const Table& table : tables) {
        bool needed = &table.type == &typeOf<SettingHolder> || &table.type == &typeOf<LevelHolder> ||
                      &table.type == &typeOf<ItemHolder> || &table.type == &typeOf<DecoHolder> ||
                      &table.type == &typeOf<LocalizeHolder>;
        if (!needed) continue;
        AnyRef holder = table.inLogin(login);
        if (!holder || !AnyHolder::Rows(holder, table.type).size())
            throw Error(std::string("the login brings no rows for the table ") + table.resource);
    }
}

void MasterTables::Install(const MasterJson& login, Lang lang) {
    for (const Table& table : tables) {
        if (!table.inLogin) continue;
        AnyRef holder = table.inLogin(login);
        AnyHolder::Install(table.live, holder ? holder : table.type.makeRecord(), table.type);
    }
    LocalizeHolder::SetMap(lang);
}
