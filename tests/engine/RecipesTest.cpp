// What CONTRIBUTING.md shows is compiled and tried here.

#include <gtest/gtest.h>

#include <filesystem>
#include <sstream>

#include "Gate.h"
#include "Visitor.h"
#include "engine/base/File.h"
#include "engine/base/Json.h"
#include "engine/scene/Engine.h"
#include "engine/scene/StateMachine.h"
#include "engine/scene/Templates.h"

namespace {

struct Bell : Component {
    int times = 1;
    std::string heard;
    void Ring() {
        for (int i = 0; i < times; ++i) heard += "ding ";
    }
    void Note(int number) { heard += std::to_string(number); }
};

struct Recipes : testing::Test {
    static void SetUpTestSuite() { loadTemplates(SOURCE_DIR "/tests/engine/recipes.yaml"); }
    void TearDown() override { Engine::endScene(); }
};

}  // namespace
COMPONENT(Bell, Component)
FIELDS(Bell, times)
HANDLERS(Bell, Ring, Note)

TEST_F(Recipes, AGateOpensAndCloses) {
    auto gate = instantiate(findTemplate("GateWithBell")->get<Gate>());
    gate->Open();
    Engine::run(0.6f);
    EXPECT_EQ(gate->leaf->angle, 90);
    EXPECT_EQ(gate->object.get<Bell>()->heard, "ding ding ");
    gate->Open();  // it is open already
    Engine::run(2);
    EXPECT_EQ(gate->leaf->angle, 0);
}

TEST_F(Recipes, ATruckDrivesWhenThereIsAnOrder) {
    auto truck = instantiate(findTemplate("Truck"));
    auto machine = truck->get<StateMachine>();
    machine->trigger("unloaded");  // stays set until the truck has arrived
    Engine::run(0.2f);
    EXPECT_TRUE(machine->in("Waiting"));
    machine->trigger("order");
    Engine::run(0.2f);
    EXPECT_TRUE(machine->in("Driving"));
    Engine::run(1);
    EXPECT_EQ(truck->get<Bell>()->heard, "0120");
}

TEST_F(Recipes, ARecordIsReadAndWritten) {
    auto visitor = fromJson<Ref<Visitor>>(R"({"id":3,"name":"Ume"})");
    visitor->gifts.add(7);
    EXPECT_EQ(toJson(visitor), R"({"id":3,"name":"Ume","gifts":[7]})");
}

TEST_F(Recipes, OfTheGuideAreAllInTheTests) {
    std::string all;
    for (auto& file : std::filesystem::recursive_directory_iterator(SOURCE_DIR "/tests"))
        if (file.is_regular_file()) all += readFile(file.path().string());
    std::istringstream guide(readFile(SOURCE_DIR "/CONTRIBUTING.md"));
    std::string block;
    bool inside = false;
    for (std::string line; std::getline(guide, line);) {
        bool fence = line.starts_with("```");
        if (fence && inside) {
            EXPECT_NE(all.find(block), std::string::npos) << "nothing under tests/ has\n" << block;
        }
        if (fence) {
            inside = !inside && (line == "```cpp" || line == "```yaml");
            block = "";
        }
        if (!fence && inside) block += line + "\n";
    }
}
