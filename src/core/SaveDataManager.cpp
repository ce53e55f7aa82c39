/*
 * Moves the player's LocalSaveData between GameData and Preferences. Each save writes the same
 * text under two keys; loading tries the main key, then the last good one, and sets aside what it
 * can't read. If neither can be read, a new player begins. Saving overwrites both keys, so damaged
 * texts must be set aside before that.
 */
#include "core/SaveDataManager.h"

#include <utility>

#include "core/GameData.h"
#include "core/Migrations.h"
#include "core/StorageFull.h"
#include "core/StorageManager.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"

Event<> SaveDataManager::onReset;
bool SaveDataManager::hasLostPlayer = false;

namespace {

constexpr const char* LAST_GOOD = "localsavedata.last-good";
constexpr const char* UNREADABLE = "localsavedata.unreadable-";

// A save that can't be read may be the only trace of the player's account.
void setAside(const std::string& unreadable) {
    // Stops at the first number that is free or already holds this very text. A damaged save that
    // is met at every start thus takes up one key, not a new one each time.
    int number = 1;
    auto key = [&] { return UNREADABLE + std::to_string(number); };
    while (Preferences::has(key()) && Preferences::get(key()) != unreadable) ++number;
    Preferences::set(key(), unreadable);
    Preferences::flush();
}

// Null when there is no such entry and, with a warning, when it is damaged.
Ref<LocalSaveData> read(const std::string& key) {
    if (!Preferences::has(key)) return nullptr;
    try {
        std::string text = StorageManager::Decode(Preferences::get(key));
        Ref<LocalSaveData> save;
        std::string misfit = fromStoredJson(text, &save, typeOf<Ref<LocalSaveData>>);
        if (!save) throw Error("it is null");
        if (!misfit.empty()) {
            logWarning("Not all of the save \"" + key + "\" can be read: " + misfit);
            // What didn't fit is absent from `save` and would vanish with the next SaveLocalData,
            // so the whole text is kept first.
            setAside(Preferences::get(key));
        }
        SAVE_MIGRATIONS.run(*save, save->version, text);
        // Whoever gets a save from here can rely on serverData not being null.
        if (!save->serverData) save->serverData = make<ServerData>();
        return save;
    } catch (const Error& error) {
        logWarning("The save \"" + key + "\" can't be read: " + error.what());
        return nullptr;
    }
}

void startNewPlayer() {
    MasterTables::LoadLocal(UserDataManager::GetLang());
    UserDataManager::InitUserData();
    LocalizeHolder::SetMap(UserDataManager::GetLang());  // InitUserData has chosen the device's language
    SaveDataManager::SaveLocalData();
}

}  // namespace

void SaveDataManager::Load() {
    GameData::INSTANCE = make<GameData>();  // the first one was made before DeviceInfo was provided
    bool isThere = CheckSavedata(), isRead = isThere && LoadLocalData();
    // A player is lost if an entry exists but neither key could be read, or if Preferences itself
    // was damaged, in which case the entry may be gone altogether.
    hasLostPlayer = !isRead && (isThere || Preferences::wereDamaged());
    if (!isThere)
        ResetSaveData();
    else if (!isRead)
        startNewPlayer();
}
bool SaveDataManager::CheckSavedata() {
    return StorageManager::HasKey() || StorageManager::HasKey(LAST_GOOD);
}
bool SaveDataManager::SaveLocalData() {
    // The migrations get this number when the save is read again, so it has to be set before the
    // text is made.
    GameData::INSTANCE->localSaveData->version = SAVE_MIGRATIONS.version();
    std::string save = StorageManager::Encode(toJson(GameData::INSTANCE->localSaveData));
    Preferences::set(StorageManager::playerPrefsKey, save);
    Preferences::set(LAST_GOOD, save);
    return Preferences::flush();
}
void SaveDataManager::SetUser(const OwnFarm& farm) {
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    LocalSaveData before = save;
    save.EnterFarm(farm);
    if (SaveLocalData()) return;
    // Assigned into the same object, so references to it stay valid.
    save = before;
    // Preferences already holds the text with the new farm, and a later flush could still write
    // it. Saving again puts the old state in its place.
    SaveLocalData();
    throw StorageFull("the device can't keep player " + std::to_string(farm.userId));
}
bool SaveDataManager::LoadLocalData() {
    for (const char* key : {StorageManager::playerPrefsKey, LAST_GOOD}) {
        if (Ref<LocalSaveData> save = read(key)) {
            GameData::INSTANCE->localSaveData = save;
            return true;
        }
        if (Preferences::has(key)) setAside(Preferences::get(key));
    }
    return false;
}
void SaveDataManager::ResetSaveData() {
    StorageManager::DeleteAll();
    // Listeners let go of the old player before the new one's data is set up.
    onReset.raise();
    startNewPlayer();
}
