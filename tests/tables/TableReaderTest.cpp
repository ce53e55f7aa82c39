#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "Formula.h"
#include "TableReader.h"
#include "Texts.h"

class TableReaderTest : public testing::Test {
protected:
    const std::string path = testing::TempDir() + "tables_reader.yaml";
    Faults faults;
    TableForm form{.name = "fruit",
                   .file = "fruit",
                   .columns = {{.name = "id"}, {.name = "base"}, {.name = "price"}, {.name = "level"}},
                   .words = {{"name", "fruit_#"}}};

    Yaml yaml(const std::string& text) {
        std::ofstream(path) << text;
        return readYaml(path);
    }
    Table read(const std::string& text) { return TableReader(form, faults).read(yaml(text)); }
    void TearDown() override { std::filesystem::remove(path); }
};

TEST_F(TableReaderTest, takesValuesFromRowDefaultsAndTheRowItIsLike) {
    Table table = read(R"(
- columns: [id, name, price]
  defaults: {level: price / 10}
  rows:
    - [1, [a, b, c], 30]
    - [2, [a, b, c], 50, {level: 9}]
- columns: [id, name]
  like: base
  defaults: {base: id - 10}
  rows:
    - [12, [a, b, c]]
)");
    EXPECT_EQ(faults.all(), std::vector<std::string>());
    EXPECT_EQ(table.find(1)->number("level"), 3);
    EXPECT_EQ(table.find(2)->number("level"), 9);
    EXPECT_EQ(table.find(12)->number("price"), 50);
    EXPECT_EQ(table.find(12)->number("level"), 9);
}

TEST_F(TableReaderTest, makesRowsOfRangesAndChangesThem) {
    form.words.clear();
    Table table = read(R"(
each: {shelf: 1..2, place: 0..10 by 5}
defaults: {id: shelf * 100 + place, price: place}
columns: [id, price]
changes:
  - [205, 77]
)");
    EXPECT_EQ(faults.all(), std::vector<std::string>());
    ASSERT_EQ(table.rows.size(), 6u);
    EXPECT_EQ(table.find(110)->number("price"), 10);
    EXPECT_EQ(table.find(205)->number("price"), 77);
}

TEST_F(TableReaderTest, groupsRows) {
    form.words.clear();
    Table table = read(
        "{columns: [price], by: base, defaults: {id: base * 10 + row}, rows: {3: [[5], [6]], 4: [[7]]}}");
    EXPECT_EQ(faults.all(), std::vector<std::string>());
    EXPECT_EQ(table.find(32)->number("price"), 6);
    EXPECT_EQ(table.find(41)->number("base"), 4);
}

TEST_F(TableReaderTest, namesTheLineOfEachFault) {
    read(R"(columns: [id, name, price]
rows:
  - [1, [a, b, c], 3]
  - [1, [a, b, c], 3]
  - [2, [a, b], 3]
  - [3, [a, b, c], 3.5]
  - [4, [a, b, c], nonsense]
  - [5, [a, b, c]]
  - [6, [a, b, c], 1, {colour: red}]
  - [7, [a, b, c], price]
)");
    std::string all;
    for (const std::string& fault : faults.all()) all += fault + "\n";
    for (const char* expected :
         {"tables_reader.yaml:4: there are two rows with the id 1", "tables_reader.yaml:5: a text is [",
          "tables_reader.yaml:6: '3.5' is no whole number",
          "tables_reader.yaml:7: fruit has no column nonsense",
          "tables_reader.yaml:8: the row has fewer values",
          "tables_reader.yaml:9: fruit has no column colour",
          "tables_reader.yaml:10: price is computed from itself"})
        EXPECT_NE(all.find(expected), std::string::npos) << expected << "\nnot in\n" << all;
}

TEST_F(TableReaderTest, reportsTextsThatAreIncompleteOrDisagree) {
    Texts texts(faults);
    texts.addFile(
        yaml("good: ['{0} 個', '{0} pieces', '{0}個']\nshort: [a, b]\nempty: [a, '', c]\n"
             "other: ['{0}', '{1}', '{0}']\ngood: [a, b, c]\n"));
    ASSERT_EQ(faults.all().size(), 4u);
    EXPECT_NE(faults.all()[0].find("tables_reader.yaml:2: short is not"), std::string::npos);
    EXPECT_NE(faults.all()[1].find("tables_reader.yaml:3: empty has no text in en"), std::string::npos);
    EXPECT_NE(faults.all()[2].find("tables_reader.yaml:4: other takes other arguments in en"),
              std::string::npos);
    EXPECT_NE(faults.all()[3].find("tables_reader.yaml:5: good stands in " + path + ":1, too"),
              std::string::npos);
}

TEST(Formula, computes) {
    Names names{.value = [](const std::string& name) { return name == "level" ? 4.0 : 0.0; },
                .of = [](double id, const std::string&) { return id * 100; }};
    for (auto [formula, result] :
         std::vector<std::pair<const char*, double>>{{"1 + 2 * 3", 7},
                                                     {"(1 + 2) * 3", 9},
                                                     {"2 ^ 3 ^ 2", 512},
                                                     {"10 - 3 - 2", 5},
                                                     {"-level + 17 % 5", -2},
                                                     {"level < 5 ? 1 : 2", 1},
                                                     {"level >= 5 ? 1 : level == 4 ? 8 : 9", 8},
                                                     {"round(level * 2.6, 5)", 10},
                                                     {"min(level, 2) + max(level, 9)", 11},
                                                     {"floor(level / 3)", 1},
                                                     {"of(7, price) + 1", 701}})
        EXPECT_DOUBLE_EQ(compute(formula, names), result) << formula;
    for (const char* wrong : {"", "1 +", "(1", "1 2", "sqrt(4)", "1 / 0", "min(1)"})
        EXPECT_THROW(compute(wrong, names), std::runtime_error) << wrong;
}
