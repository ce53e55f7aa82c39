#pragma once

#include "core/records/Lang.h"
#include "engine/base/Ref.h"

class AnimationSpeedHolder;
class BoxHolder;
class CardHolder;
class CharaDressHolder;
class CharaDressShopHolder;
class CharaHolder;
class CharaLinkTypeHolder;
class CharaTalkHolder;
class CoinHolder;
class DecoArrangeRankHolder;
class DecoCharaLinkSeHolder;
class DecoHolder;
class DressedDecoCharaLinkHolder;
class EventScriptHolder;
class ExpansionCostHolder;
class ExpansionHolder;
class FarmBackgroundHolder;
class FoodFunctionUpgradeHolder;
class FunctionArrangeConditionHolder;
class ItemHolder;
class JewelHolder;
class LevelHolder;
class LimitedIapHolder;
class LocalizeHolder;
class LoginBonusTypeHolder;
class LotteryHolder;
class NarrationHolder;
class OrderHolder;
class PicnicEventTypeHolder;
class PointTradeShopHolder;
class PriceDecoHolder;
class ProdEventHolder;
class ProductionBaseHolder;
class ProductionItemHolder;
class ProfileIconHolder;
class QuestHolder;
class RandomLoginBonusHolder;
class RandomNotificationHolder;
class RecycleShopHolder;
class SecretFlowerGrowthHolder;
class SecretFlowerHolder;
class SettingHolder;
class ShopDailyHolder;
class ShopSlotHolder;
class SubscriptionCourseHolder;
class SubscriptionFirstTimeBonusHolder;
class ThemeHolder;
class UserHelpHolder;
class VideoFreeLotteryDecoHolder;
class WarehouseHolder;
class WelcomePackageHolder;

// The tables that a login brings, under its names for them. One that it leaves out is empty.
struct MasterJson {
    Ref<AnimationSpeedHolder> animSpeed;
    Ref<BoxHolder> box;
    Ref<CardHolder> card;
    Ref<CharaHolder> chara;
    Ref<CharaTalkHolder> charaTalk;
    Ref<CoinHolder> coin;
    Ref<DecoHolder> deco;
    Ref<DecoArrangeRankHolder> decoArrangeRank;
    Ref<CharaLinkTypeHolder> charaLinkType;
    Ref<EventScriptHolder> eventScript;
    Ref<ExpansionHolder> expansion;
    Ref<ExpansionCostHolder> expansionCost;
    Ref<ItemHolder> item;
    Ref<JewelHolder> jewel;
    Ref<LimitedIapHolder> limitedIap;
    Ref<LocalizeHolder> localize;
    Ref<LevelHolder> lv;
    Ref<NarrationHolder> narration;
    Ref<OrderHolder> order;
    Ref<PicnicEventTypeHolder> picnicEventType;
    Ref<LoginBonusTypeHolder> loginBonusType;
    Ref<PriceDecoHolder> priceDeco;
    Ref<ProductionBaseHolder> prodBase;
    Ref<ProductionItemHolder> prodItem;
    Ref<ProfileIconHolder> profileIcon;
    Ref<QuestHolder> quest;
    Ref<SettingHolder> setting;
    Ref<ShopDailyHolder> shopDaily;
    Ref<ShopSlotHolder> shopSlot;
    Ref<ThemeHolder> theme;
    Ref<UserHelpHolder> userHelp;
    Ref<WarehouseHolder> warehouse;
    Ref<WelcomePackageHolder> welcomepackage;
    Ref<RandomNotificationHolder> randomNotification;
    Ref<SecretFlowerHolder> secretFlower;
    Ref<SecretFlowerGrowthHolder> secretFlowerGrowth;
    Ref<FoodFunctionUpgradeHolder> foodFunctionUpgrade;
    Ref<FunctionArrangeConditionHolder> functionArrangeCondition;
    Ref<SubscriptionCourseHolder> subscriptionCourse;
    Ref<SubscriptionFirstTimeBonusHolder> subscriptionFirstTimeBonus;
    Ref<PointTradeShopHolder> pointTradeShop;
    Ref<LotteryHolder> lottery;
    Ref<DecoCharaLinkSeHolder> decoCharaLinkSe;
    Ref<CharaDressHolder> charaDress;
    Ref<DressedDecoCharaLinkHolder> dressedDecoCharaLink;
    Ref<CharaDressShopHolder> charaDressShop;
    Ref<FarmBackgroundHolder> farmBackground;
    Ref<RandomLoginBonusHolder> randomLoginBonus;
    Ref<VideoFreeLotteryDecoHolder> videoFreeLotteryDeco;
    Ref<RecycleShopHolder> recycleShop;
    Ref<ProdEventHolder> prodEvent;
};

// Puts the game's tables into force, always all of them: either the copies that the app brought along or
// those of a login. The texts are then in the given language.
class MasterTables {
public:
    static void LoadLocal(Lang lang);
    static Ref<MasterJson> ReadLocal();  // the app's copies in the form of a login, for who answers one
    // Throws when the login lacks a table without which nothing works. Ask before installing anything of it.
    static void Check(const MasterJson& login);
    static void Install(const MasterJson& login, Lang lang);
};
