#pragma once

#include "core/records/Lang.h"
#include "engine/base/Ref.h"

// The tables that a login brings, under its names for them, in the order in which they come into force: some
// look things up in an earlier one. One that the login leaves out is empty.
struct MasterJson {
    Ref<class AnimationSpeedHolder> animSpeed;
    Ref<class BoxHolder> box;
    Ref<class CardHolder> card;
    Ref<class CharaHolder> chara;
    Ref<class CharaTalkHolder> charaTalk;
    Ref<class CoinHolder> coin;
    Ref<class DecoHolder> deco;
    Ref<class DecoArrangeRankHolder> decoArrangeRank;
    Ref<class CharaLinkTypeHolder> charaLinkType;
    Ref<class EventScriptHolder> eventScript;
    Ref<class ExpansionHolder> expansion;
    Ref<class ExpansionCostHolder> expansionCost;
    Ref<class ItemHolder> item;
    Ref<class JewelHolder> jewel;
    Ref<class LimitedIapHolder> limitedIap;
    Ref<class LocalizeHolder> localize;
    Ref<class LevelHolder> lv;
    Ref<class NarrationHolder> narration;
    Ref<class OrderHolder> order;
    Ref<class PicnicEventTypeHolder> picnicEventType;
    Ref<class LoginBonusTypeHolder> loginBonusType;
    Ref<class PriceDecoHolder> priceDeco;
    Ref<class ProductionBaseHolder> prodBase;
    Ref<class ProductionItemHolder> prodItem;
    Ref<class ProfileIconHolder> profileIcon;
    Ref<class QuestHolder> quest;
    Ref<class SettingHolder> setting;
    Ref<class ShopDailyHolder> shopDaily;
    Ref<class ShopSlotHolder> shopSlot;
    Ref<class ThemeHolder> theme;
    Ref<class UserHelpHolder> userHelp;
    Ref<class WarehouseHolder> warehouse;
    Ref<class WelcomePackageHolder> welcomepackage;
    Ref<class RandomNotificationHolder> randomNotification;
    Ref<class SecretFlowerHolder> secretFlower;
    Ref<class SecretFlowerGrowthHolder> secretFlowerGrowth;
    Ref<class FoodFunctionUpgradeHolder> foodFunctionUpgrade;
    Ref<class FunctionArrangeConditionHolder> functionArrangeCondition;
    Ref<class SubscriptionCourseHolder> subscriptionCourse;
    Ref<class SubscriptionFirstTimeBonusHolder> subscriptionFirstTimeBonus;
    Ref<class PointTradeShopHolder> pointTradeShop;
    Ref<class LotteryHolder> lottery;
    Ref<class DecoCharaLinkSeHolder> decoCharaLinkSe;
    Ref<class CharaDressHolder> charaDress;
    Ref<class DressedDecoCharaLinkHolder> dressedDecoCharaLink;
    Ref<class CharaDressShopHolder> charaDressShop;
    Ref<class FarmBackgroundHolder> farmBackground;
    Ref<class RandomLoginBonusHolder> randomLoginBonus;
    Ref<class VideoFreeLotteryDecoHolder> videoFreeLotteryDeco;
    Ref<class RecycleShopHolder> recycleShop;
    Ref<class ProdEventHolder> prodEvent;
};

// Puts the game's tables into force, always all of them: either the copies that the app brought along or
// those of a login. The texts are then in the given language.
class MasterTables {
public:
    static void LoadLocal(Lang lang);
    static Ref<MasterJson> ReadLocal();  // the app's copies as a login brings them, for the server
    // Throws when the login lacks a table without which nothing works. Call it before installing any of them.
    static void Check(const MasterJson& login);
    static void Install(const MasterJson& login, Lang lang);
};
