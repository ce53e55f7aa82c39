#include <gtest/gtest.h>

#include <fstream>
#include <set>
#include <sstream>

#include "engine/base/Color.h"
#include "engine/base/Set.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Search.h"
#include "engine/scene/Templates.h"

namespace {

struct Paint {
    Color color;
    int price = 5;
};
enum class Mood { Calm, Angry };
class Shop : public Component {
public:
    std::string title;
    Mood mood = Mood::Calm;
    Vec2 spacing;
    Ref<Paint> paint;
    List<Handle<Object>> shelves;
    Map<std::string, int> prices;
    Set<int> days;
    Handle<Shop> other;
    Event<int> onSold;
    std::string heard;
    void Sell(int count) { heard += "sold " + std::to_string(count) + " "; }
    void Close() { heard += "closed "; }
    void SayMood(Mood said) { heard += said == Mood::Angry ? "angry " : "calm "; }
};

std::string write(const std::string& name, const std::string& text) {
    std::string file = testing::TempDir() + name;
    std::ofstream(file) << text;
    return file;
}

struct TemplateTest : testing::Test {
    static void SetUpTestSuite() {
        loadAssets(write("assets.yaml", R"(
red: { Paint: { color: ff0000 } }
plain: Paint
)"));
        loadTemplates(write("shops.yaml", R"(
# The two refer to each other, and one extends the other.
BigShop:
  extends: Shop
  Shop: { title: Big, other: Shop }
  /Shelf: { position: [7, 8] }
  /Sign:
    extends: Sign
    hidden: true
Shop:
  size: [300, 200]
  tag: shops
  Shop:
    title: Small
    mood: Angry
    spacing: 4
    paint: red
    shelves: [/Shelf, /Shelf/Upper]
    prices: { apple: 3, egg: 4 }
    days: [1, 5]
    other: BigShop
    onSold: [Shop.Sell, Shop.Close, { /Shelf: Shop.Sell(9) }, Shop.SayMood(Angry)]
  /Shelf:
    anchor: TopLeft
    /Upper:
      Shop: { title: inner, enabled: false }
  /Shelf/Upper/Box: { layer: Page5 }
Sign: { size: 20 }
Street:
  /Left: { extends: BigShop }
  /Sky: { anchor: Fill }
Corner:
  extends: Street
  /Stars: { before: Sky }
)"));
    }
    void TearDown() override { Engine::endScene(); }
};

}  // namespace
FIELDS(Paint, color, price)
NAMES(Mood, Calm, Angry)
COMPONENT(Shop, Component)
FIELDS(Shop, title, mood, spacing, paint, shelves, prices, days, other, onSold)
HANDLERS(Shop, Sell, Close, SayMood)

TEST_F(TemplateTest, DescribeObjectsWithAllTheyHave) {
    auto shop = instantiate(findTemplate("Shop")->get<Shop>());
    EXPECT_EQ(shop->object.size, (Vec2{300, 200}));
    EXPECT_EQ(shop->spacing, (Vec2{4, 4}));
    EXPECT_EQ(shop->paint->color, (Color{1, 0, 0, 1}));
    EXPECT_TRUE(shop->mood == Mood::Angry && shop->prices["egg"] == 4 && shop->days.has(5));
    EXPECT_EQ(shop->shelves[1], shop->object.find("Shelf/Upper"));
    EXPECT_EQ(shop->object.find("Shelf/Upper/Box")->layer, Layer::Page5);
    EXPECT_FALSE(shop->shelves[1]->get<Shop>()->enabled());
    shop->onSold.raise(2);
    EXPECT_EQ(shop->heard, "sold 2 closed sold 9 angry ");
    EXPECT_TRUE(findAsset<Paint>("red") == shop->paint);
    EXPECT_EQ(findAsset<Paint>("plain")->price, 5);
    EXPECT_FALSE(findAsset<Paint>("green"));
}

TEST_F(TemplateTest, ExtendOthersAndReferToEachOther) {
    auto big = instantiate(findTemplate("BigShop")->get<Shop>());
    EXPECT_EQ(big->title, "Big");
    EXPECT_EQ(big->prices["apple"], 3);
    EXPECT_EQ(big->shelves[0], big->object.find("Shelf"));
    EXPECT_EQ(big->shelves[0]->position, (Vec2{7, 8}));
    EXPECT_FALSE(big->object.find("Sign")->shown());
    EXPECT_EQ(big->other->title, "Small");
    EXPECT_EQ(big->other->other, findTemplate("BigShop")->get<Shop>());
    big->prices.set("apple", 9);
    EXPECT_EQ(findTemplate("BigShop")->get<Shop>()->prices["apple"], 3);  // each copy has its own prices
    big->onSold.raise(1);
    EXPECT_EQ(big->heard, "sold 1 closed sold 9 angry ");
}

TEST_F(TemplateTest, AnAddedChildCanComeBeforeASibling) {
    auto corner = instantiate(findTemplate("Corner"));
    EXPECT_EQ(corner->child(1)->name, "Stars");
    EXPECT_EQ(corner->child(2)->name, "Sky");
}

TEST_F(TemplateTest, ALiveObjectCanBeCopiedIntoItself) {
    auto shop = instantiate(findTemplate("Shop"));
    auto inner = instantiate(shop, shop->find("Shelf"));
    EXPECT_EQ(inner->name, "Shop(Clone)(Clone)");
    EXPECT_EQ(inner->get<Shop>()->shelves[0], inner->find("Shelf"));
    EXPECT_FALSE(inner->find("Shelf")->find("Shop(Clone)(Clone)"));
}

TEST_F(TemplateTest, ScenesAreLoadedFromTemplates) {
    auto kept = newObject("kept"), gone = newObject("gone"), inner = newObject("inner", gone);
    keepAcrossScenes(*kept);
    keepAcrossScenes(*inner);
    auto load = loadScene("Street", true);
    EXPECT_THROW(loadScene("Nowhere"), Error);
    Engine::run(0.1f);
    EXPECT_FLOAT_EQ(load->progress, 0.9f);
    EXPECT_TRUE(gone);
    load->hold = false;
    EXPECT_TRUE(gone);
    Engine::runFrame(0.1f);
    EXPECT_TRUE(!gone && kept && inner && !inner->parent());
    EXPECT_EQ(sceneName(), "Street");
    EXPECT_EQ(load->progress, 1);
    EXPECT_EQ(findActive("Street/Sky")->rect().size, Engine::root().size);
    auto before = findActive("Street");
    loadScene("Street");
    EXPECT_TRUE(before);
    Engine::runFrame(0.1f);
    EXPECT_TRUE(!before && findActive("Street/Left"));
}

TEST_F(TemplateTest, TellWhereTheirMistakesAre) {
    const std::pair<const char*, const char*> cases[] = {
        {"E1: { Shop: { titel: x } }",
         "Shop has no field titel; it has title, mood, spacing, paint, shelves, prices, days, other or "
         "onSold"},
        {"E2: { Shp: }", "there is no component Shp; did you mean Shop?"},
        {"E3: { Shop: { mood: Sad } }", "'Sad' is no Mood; it may be Calm or Angry"},
        {"E4: { Shop: { shelves: [/Shelf] }, /Chelf: }", "there is no /Shelf from E4; E4 has Chelf"},
        {"E5: { Shop: { paint: green } }", "there is no Paint 'green'"},
        {"E6: { Shop: { onSold: Shop.Sel } }", "Shop has no handler Sel; it has Sell, Close or SayMood"},
        {"E7: { Shop: { onSold: Shop.SayMood } }", "Shop.SayMood wants other arguments than the event has"},
        {"E8: { extends: E8 }", "E8 extends itself"},
        {"E9: { extends: Nothing }", "there is no template Nothing"},
        {"E10: { Shop: { other: /Shelf }, /Shelf: }", "/Shelf has no Shop"},
        {"E11: { anchor: TopLefty }", "'TopLefty' is no anchor like TopLeft, MiddleCenter or Fill"},
        {"E12: { size: [1, x] }", "'x' is no number"},
        {"E13: { Shop: ] }", "did not find expected node content"},
        {"E14: { Shop: { onSold: Shop.Sell(two) } }", "'two' is no whole number"},
    };
    std::string text = "\n", expected, file;
    int line = 1;
    for (auto& [mistake, _] : cases) text += std::string(mistake) + "\n";
    file = write("mistakes.yaml", text);
    for (auto& [_, message] : cases) expected += file + ":" + std::to_string(++line) + ": " + message + "\n";
    loadTemplates(file);
    auto lines = [](const std::string& from) {
        std::stringstream in(from);
        std::set<std::string> all;
        for (std::string each; std::getline(in, each);) all.insert(each);
        return all;
    };
    EXPECT_EQ(lines(checkTemplates()), lines(expected));
    EXPECT_THROW(findTemplate("E1"), Error);
    EXPECT_THROW(findTemplate("E1"), Error);
}
