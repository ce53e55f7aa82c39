#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <utility>

#include "Content.h"

// Finds faults in the content that would break the game, such as references to rows that don't exist, gaps
// in ids that the game counts, or families of decos that don't fit together.
class Checker {
public:
    Checker(const Content& theContent, Faults& theFaults)
        : tables(theContent.tables),
          texts(theContent.texts),
          pictures(theContent.pictures),
          drawings(theContent.drawings),
          animations(theContent.animations),
          textKeys(theContent.textKeys),
          faults(theFaults) {}
    void checkAll();

private:
    const Tables& tables;
    const Texts& texts;
    const Yaml& pictures;
    const std::set<std::string>& drawings;
    const std::set<std::string>& animations;
    const std::vector<Yaml>& textKeys;
    Faults& faults;
    // The values of enabled rows, by table and column.
    std::map<std::pair<std::string, std::string>, std::set<int>> known;
    std::map<std::string, std::map<int, const Row*>> byId;  // the rows of each table

    enum ItemKind { GOODS = 1, SEED = 5 };  // the column type of the table item
    static std::string text(int number) { return std::to_string(number); }
    const Table& table(const std::string& name) const { return tables.at(name); }
    const Row* find(const std::string& tableName, int id);  // null: no such row
    const Row* findByText(const std::string& tableName, const std::string& column,
                          const std::string& value) const;
    void fault(const Row& row, const std::string& what) { faults.add(row.place, what); }
    void fault(const Table& at, const std::string& what) { faults.add({at.file, 1}, what); }

    void checkReferences(const Table& table);
    void checkReference(const Row& row, const Column& column, int value);
    bool exists(const std::string& tableName, const std::string& column, int value);
    void require(const Row& row, const std::string& what, const std::string& tableName, int id);

    void checkDecos();
    void checkDecoForm(const Row& deco);
    void checkDecoFamily(const Row& deco, const std::string& link);
    void checkLevels();
    void checkLand();
    void checkLandCosts();
    void checkGoods();
    void checkTrees();
    void checkWorth();
    void checkRecipe(const Row& product);
    void checkProducer(const Row& product);
    void checkFacilities();
    void checkBoxes();
    void checkCharacters();
    void checkScenes();
    void checkEnds();
    void checkNotifications();
    void checkSettings();
    void checkPresents();
    void eachPresent(const std::function<void(const Row&, int kind, int id)>& look) const;
    struct Collected;
    void checkGifts();
    std::set<int> findGiven(const Collected& what);
    bool comesByItself(const std::string& tableName, const Row& row);
    void checkTrades();
    void checkPresent(const Row& row, int kind, int id);
    void checkQuests();
    void checkQuest(const Row& quest, int kind, int id);
    void checkStoreProducts();
    void checkPrices();
    void checkSecretFlowers();
    void checkStart();
    void checkPictures();
    void checkDrawings();
    void requireAnimation(const Row& row, const std::string& name);
    void requireDrawing(const Row& row, const std::string& name);
    void checkFamiliesOfTexts();
    void checkTemplates();
    void requireText(const Row& row, const std::string& key);
    void checkNoGaps(const std::string& tableName);
};
