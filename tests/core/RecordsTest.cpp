#include <gtest/gtest.h>

#include <set>

#include "core/GameData.h"
#include "core/records/TileEntity.h"
#include "engine/base/Json.h"

namespace {

// Finds a member that FIELDS has left out, by a gap too large for padding. Returns the next member's name.
std::string holeIn(const Type& type) {
    std::size_t end = 0;
    for (const Field& f : type.fields) {
        if (f.offset >= end + std::min<std::size_t>(f.type->size, 8)) return f.name;
        end = f.offset + f.type->size;
    }
    return type.size >= end + 8 ? "the end" : "";
}

void visit(const Type& type, std::set<const Type*>& seen) {
    if (!seen.insert(&type).second) return;
    if (type.of) visit(*type.of, seen);
    for (const Field& f : type.fields) visit(*f.type, seen);
}

}  // namespace

TEST(Records, NameAllTheirFields) {
    std::set<const Type*> all;
    visit(typeOf<GameData>, all);
    int records = 0;
    for (const Type* type : all) {
        if (type->kind != Kind::Record || !type->fields.size) continue;
        EXPECT_EQ(holeIn(*type), "") << type->name;
        ++records;
    }
    EXPECT_GT(records, 100);
}

TEST(Records, AStateComesBackFromItsJson) {
    auto state = make<GameData>();
    state->tileData->tileData.add(make<TileData>(2000100, 47, 48));
    std::string text = toJson(state);
    EXPECT_NE(text.find(R"({"x":47,"y":48,"decoId":2000100,"flip":false,"cropId":-1,"cropTime":0})"),
              std::string::npos);
    EXPECT_EQ(toJson(fromJson<Ref<GameData>>(text)), text);
}
