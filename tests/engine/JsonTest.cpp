#include "engine/base/Json.h"

#include <gtest/gtest.h>

namespace {

struct Tile {
    int x = 0, y = 7;
    Ref<std::string> note;
    List<int> ids;
    Map<int, std::string> names;
    std::int64_t time = 0;
};

}  // namespace
FIELDS(Tile, x, y, note, ids, names, time)

TEST(Json, ReadsWhatItWrites) {
    Tile tile = fromJson<Tile>(R"({"x":3,"note":null,"ids":[1,2],"unknown":{"a":[1]},"names":{"5":"five"},"time":9007199254740993})");
    EXPECT_EQ(tile.y, 7);
    EXPECT_FALSE(tile.note);
    EXPECT_EQ(toJson(tile), R"({"x":3,"y":7,"note":null,"ids":[1,2],"names":{"5":"five"},"time":9007199254740993})");
}
