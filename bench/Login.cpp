// How long the game stands still when a login answer replaces the player's state and all tables, and how
// long the item page's questions about a deco take.

#include <benchmark/benchmark.h>

#include <cctype>
#include <filesystem>

#include "core/CryptoUtil.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/ZlibUtils.h"
#include "core/records/CoreEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/ItemEntity.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Json.h"
#include "engine/base/Resources.h"

struct LoginAnswer {
    Ref<MasterJson> masterJson;
    Ref<GameData> gamedata;
};
FIELDS(LoginAnswer, masterJson, gamedata)

namespace {

// A login names tables in camel case: "chara_talk" is charaTalk there. The one exception is
// "welcome_package", which is welcomepackage.
std::string loginKey(const std::string& resource) {
    if (resource == "welcome_package") return "welcomepackage";
    std::string key;
    for (std::size_t i = 0; i < resource.size(); ++i)
        key += resource[i] == '_' ? char(std::toupper(resource[++i])) : resource[i];
    return key;
}

std::string tablesJson() {
    std::string json;
    for (const auto& file : std::filesystem::directory_iterator(CONTENT_DIR "/Json"))
        json += (json.empty() ? "{\"" : ",\"") + loginKey(file.path().stem()) +
                "\":" + readText("Json/" + file.path().filename().string());
    return json + "}";
}

// A farm without a free cell, nine of each deco and item, and a hundred facilities with finished goods.
std::string playerJson() {
    GameData player;
    List<Ref<Deco>> decos = DecoHolder::INSTANCE->FindAll();
    for (int y = 0; y < 100; ++y)
        for (int x = 0; x < 150; ++x)
            player.tileData->tileData.add(make<TileData>(decos[(x * 7 + y) % decos.size()]->id, x, y, -1));
    for (const Ref<Deco>& deco : decos) player.decoList->playerDecos.set(deco->id, 9);
    for (const Ref<Item>& item : ItemHolder::INSTANCE->FindAll())
        player.itemList->playerItems.set(item->id, 9);
    for (int i = 0; i < 100; ++i) {
        auto facility = make<ProductionData>();
        facility->x = i;
        for (int slot = 0; slot < 7; ++slot) {
            facility->slots.add(make<ProductionSlot>());
            facility->showcaseItems.add(1);
        }
        player.kitchenList->items.add(facility);
        player.treeList->items.add(make<ProductionTreeData>(1, 1, 1, i, 1));
    }
    return toJson(player);
}

const std::string& answer() {
    static const std::string text = [] {
        setResourceFolder(CONTENT_DIR);
        MasterTables::LoadLocal(Lang::EN);
        return "{\"masterJson\":" + tablesJson() + ",\"gamedata\":" + playerJson() + "}";
    }();
    return text;
}

void replace(const std::string& text) {
    auto login = fromJson<LoginAnswer>(text);
    MasterTables::Check(*login.masterJson);
    GameData::INSTANCE->SetData(*login.gamedata);
    MasterTables::Install(*login.masterJson, Lang::EN);
}

void ReplaceTheState(benchmark::State& state) {
    const std::string& text = answer();
    for (auto _ : state) replace(text);
    state.SetBytesProcessed(std::int64_t(state.iterations() * text.size()));
}
BENCHMARK(ReplaceTheState)->Unit(benchmark::kMillisecond);

void DecryptAndUnpack(benchmark::State& state) {
    const std::string key(32, 'k');
    std::string body = CryptoUtil::Encrypt(ZlibUtils::Deflate(answer()), key);
    for (auto _ : state) benchmark::DoNotOptimize(ZlibUtils::Inflate(CryptoUtil::Decrypt(body, key)));
}
BENCHMARK(DecryptAndUnpack)->Unit(benchmark::kMillisecond);

// One entry of the item page: its stock, its copies on the farm and its limit.
void AskForADeco(benchmark::State& state) {
    replace(answer());
    List<Ref<Deco>> decos = DecoHolder::INSTANCE->FindAll();
    int next = 0;
    for (auto _ : state) {
        int id = decos[next++ % decos.size()]->id;
        benchmark::DoNotOptimize(UserDataManager::GetDecoCount(id));
        benchmark::DoNotOptimize(MaxDirectory::CheckWontGoOverMaxDeco(id, 1));
    }
}
BENCHMARK(AskForADeco);

}  // namespace
