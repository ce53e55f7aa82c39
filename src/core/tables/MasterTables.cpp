/*
 * Reads, checks and installs the game's tables by walking the field list of MasterJson, so no step
 * names each table. LoadLocal takes the app's JSON copies from ReadLocal and passes them to
 * Install, the same way that a login's tables take. tableOf reaches each table through its offset,
 * whatever its type.
 */
#include "core/tables/MasterTables.h"

#include "core/tables/DecoHolder.h"
#include "core/tables/FacilityHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/Resources.h"

// The loops below follow this list, so a table missing from it would be neither read nor
// installed. Its order counts too: item stands before prodItem, which looks up items while it
// loads.
FIELDS(MasterJson, animSpeed, box, card, chara, charaTalk, coin, deco, decoArrangeRank, charaLinkType,
       eventScript, expansion, expansionCost, item, jewel, limitedIap, localize, lv, narration, order,
       picnicEventType, loginBonusType, priceDeco, prodBase, prodItem, profileIcon, quest, setting, shopDaily,
       shopSlot, theme, userHelp, warehouse, welcomepackage, randomNotification, secretFlower,
       secretFlowerGrowth, foodFunctionUpgrade, functionArrangeCondition, subscriptionCourse,
       subscriptionFirstTimeBonus, pointTradeShop, lottery, decoCharaLinkSe, charaDress, dressedDecoCharaLink,
       charaDressShop, farmBackground, randomLoginBonus, videoFreeLotteryDeco, recycleShop, prodEvent)

static AnyRef& tableOf(const MasterJson& login, const Field& field) {
    // Works only as long as every listed member is a Ref that can be accessed as an AnyRef. The
    // const is cast away so that ReadLocal can write through the same function; Check and Install
    // only read.
    return *reinterpret_cast<AnyRef*>(reinterpret_cast<char*>(const_cast<MasterJson*>(&login)) +
                                      field.offset);
}

// The app's copy of `charaTalk` is chara_talk.json.
static std::string fileOf(const std::string& loginName) {
    // The name has no capital, so the rule below would miss the underscore.
    if (loginName == "welcomepackage") return "welcome_package";
    std::string file;
    for (char c : loginName) {
        bool isCapital = c >= 'A' && c <= 'Z';
        file += isCapital ? std::string("_") + char(c - 'A' + 'a') : std::string(1, c);
    }
    return file;
}

static AnyRef readCopy(const std::string& file, const Type& type) {
    AnyRef holder = type.makeRecord();
    std::string path = "Json/" + file + ".json";
    try {
        fromJson(readText(path), holder.raw(), type);
    } catch (const Error& error) {
        // Adds the path, since the inner message alone needn't tell which table failed.
        throw Error("the table " + path + " can't be read: " + error.what());
    }
    return holder;
}

void MasterTables::LoadLocal(Lang lang) {
    // All these copies are read before the first table is installed, so an Error here leaves the
    // tables in force untouched.
    Ref<MasterJson> tables = ReadLocal();
    // MasterJson has no field for this table, so it is read separately. Install never replaces it,
    // and it stays in force after a login.
    AnyHolder::Install(readCopy("facility", typeOf<FacilityHolder>),
                       typeOf<FacilityHolder>);  // no login brings it
    Install(*tables, lang);
}

Ref<MasterJson> MasterTables::ReadLocal() {
    Ref<MasterJson> tables = make<MasterJson>();
    for (const Field& field : typeOf<MasterJson>.fields)
        tableOf(*tables, field) = readCopy(fileOf(field.name), *field.type->of);
    return tables;
}

void MasterTables::Check(const MasterJson& login) {
    for (const Field& field : typeOf<MasterJson>.fields) {
        const Type& type = *field.type->of;
        // Types are compared by address, as each has one typeOf object.
        bool needed = &type == &typeOf<SettingHolder> || &type == &typeOf<LevelHolder> ||
                      &type == &typeOf<ItemHolder> || &type == &typeOf<DecoHolder> ||
                      &type == &typeOf<LocalizeHolder>;
        if (!needed) continue;
        const AnyRef& table = tableOf(login, field);
        // A table that is there but has no rows is as useless as a missing one.
        if (!table || !AnyHolder::Rows(table, type).size())
            throw Error(std::string("the login brings no rows for the table ") + field.name);
    }
}

void MasterTables::Install(const MasterJson& login, Lang lang) {
    for (const Field& field : typeOf<MasterJson>.fields) {
        const Type& type = *field.type->of;
        const AnyRef& table = tableOf(login, field);
        // An empty table replaces the old one, so that no rows from before stay in force beside
        // the new data.
        AnyHolder::Install(table ? table : type.makeRecord(), type);
    }
    // Comes last because it fills the map of the LocalizeHolder that the loop has just installed.
    LocalizeHolder::SetMap(lang);
}
