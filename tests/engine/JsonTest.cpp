#include <gtest/gtest.h>

#include "engine/base/Json.h"

namespace {

struct Tile {
    int x = 0, y = 7;
    Ref<std::string> note;
    List<int> ids;
    Map<int, std::string> names;
    std::int64_t time = 0;
};
struct Odds {
    float ratio = 0.1f;
    double part = 0;
    Set<int> days;
    List<std::uint8_t> key = nullptr;
    List<Ref<Odds>> below = nullptr;
};

}  // namespace
FIELDS(Tile, x, y, note, ids, names, time)
FIELDS(Odds, ratio, part, days, key, below)

TEST(Json, ReadsWhatItWrites) {
    Tile tile = fromJson<Tile>(
        R"({"x":3,"note":null,"ids":[1,2],"unknown":{"a":[1]},"names":{"5":"five"},"time":9007199254740993})");
    EXPECT_EQ(tile.y, 7);
    EXPECT_FALSE(tile.note);
    EXPECT_EQ(toJson(tile),
              R"({"x":3,"y":7,"note":null,"ids":[1,2],"names":{"5":"five"},"time":9007199254740993})");
}

TEST(Json, KeepsNumbersBytesAndSets) {
    std::string text = R"({"ratio":0.1,"part":1.5,"days":[3,1],"key":"AP8=","below":[null,)"
                       R"({"ratio":1e+20,"part":0,"days":[],"key":null,"below":null}]})";
    EXPECT_EQ(toJson(fromJson<Ref<Odds>>(text)), text);
    EXPECT_EQ(fromJson<Odds>(R"({"days":[1,2,1]})").days.size(), 2);
    EXPECT_EQ(fromJson<std::string>(R"( "\u8fb2\ud83c\udf31\n\/" )"), "農🌱\n/");
    EXPECT_THROW(fromJson<std::string>(R"("\ud83c")"), Error);
    EXPECT_EQ(fromJson<double>("-12.5e1"), -125);
    EXPECT_EQ(fromJson<std::int64_t>("-9223372036854775808"), INT64_MIN);
}

TEST(Json, StoredFieldsThatDontFitKeepTheirDefaults) {
    Odds odds;
    std::string misfit = fromStoredJson(
        R"({"ratio":"half","days":{"1":2},"part":2,"below":[{"part":[1]},{"part":3}],"key":7})", &odds,
        typeOf<Odds>);
    EXPECT_EQ(misfit, "ratio doesn't fit: JSON at 9: here should be a number");
    EXPECT_EQ(toJson(odds), R"({"ratio":0.1,"part":2,"days":[],"key":null,"below":[)"
                            R"({"ratio":0.1,"part":0,"days":[],"key":null,"below":null},)"
                            R"({"ratio":0.1,"part":3,"days":[],"key":null,"below":null}]})");
    EXPECT_THROW(fromStoredJson(R"({"ratio":"half)", &odds, typeOf<Odds>), Error);
}

TEST(Json, RefusesWrongTypesAndBrokenTexts) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"x":"3"})", "JSON at 5: here should be a number"},
        {R"({"x":3000000000})", "JSON at 15: 3000000000 is too large here"},
        {R"({"ids":{}})", "JSON at 7: here should be a ["},
        {R"({"x":1,)", "JSON at 7: here should be a key"},
        {R"({"x":1}})", "JSON at 7: something follows the value"},
        {R"({"names":{"five":""}})", "JSON at 16: the key 'five' is no number"},
        {"{\"names\":{\"5\":\"\n\"}}", "JSON at 15: a text doesn't end"},
        {R"({"x":)", "JSON at 5: here should be a number"},
    };
    for (auto& [text, problem] : cases) try {
            fromJson<Tile>(text);
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            EXPECT_STREQ(error.what(), problem);
        }
    std::string deep(1000000, '[');
    EXPECT_THROW(fromJson<Tile>("{\"unknown\":" + deep), Error);
    EXPECT_THROW(fromJson<Odds>(R"({"key":"A*=="})"), Error);
}
