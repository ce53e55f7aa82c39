#include "net/offline/OfflineModel.h"

#include "core/BaseEntity.h"
#include "core/GameData.h"
#include "engine/base/Fields.h"

namespace {

template <auto member>
constexpr OfflineModel of(const char* key) {
    return {key, [] { return BaseEntity::GetEncodedData((*GameData::INSTANCE).*member); },
            [](const std::string& kept) { BaseEntity::SetData((*GameData::INSTANCE).*member, kept); }};
}

}  // namespace

const OfflineModel OfflineModel::Core = of<&GameData::coreData>("CoreModel");
const OfflineModel OfflineModel::Tile = of<&GameData::tileData>("TileModel");
const OfflineModel OfflineModel::Item = of<&GameData::itemList>("ItemModel");
const OfflineModel OfflineModel::Deco = of<&GameData::decoList>("DecoModel");
const OfflineModel OfflineModel::Tree = of<&GameData::treeList>("ProductionTreeModel");
