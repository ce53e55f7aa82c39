// Checks who speaks, and that everything has its words and pictures.
#include "Checker.h"
#include "Maker.h"

namespace Step {  // the column action_type of the table event_script
enum { Comes = 101, Goes = 199, Talk = 201, Narration = 202, Help = 203, Notice = 251, End = 10000 };
}

void Checker::checkCharacters() {
    checkNoGaps("chara");
    if (table("chara").rows.size() < 4) fault(table("chara"), "the game needs the characters 1 to 4");
    for (const Row& link : table("chara_link_type").rows)
        if (link.id() <= 4 && link["link_chara_ids"].list != std::vector<double>{double(link.id())})
            fault(link, "the links 1 to 4 belong to the characters 1 to 4 alone");
}

void Checker::checkScenes() {
    if (!table("event_script").has("event_group_id", 1))
        fault(table("event_script"), "group 1, the tutorial, is missing");
    for (const Row& step : table("event_script").rows) {
        int what = step.number("specified_id");
        auto need = [&](const std::string& tableName, const std::string& column) {
            if (!exists(tableName, column, what))
                fault(step, "specified_id: there is no " + tableName + " " + text(what));
        };
        switch (step.number("action_type")) {
            case Step::Comes:
            case Step::Goes: need("chara", "id"); break;
            case Step::Talk: need("chara_talk", "chara_talk_group_id"); break;
            case Step::Narration: need("narration", "narraion_group_id"); break;
            case Step::Help: need("user_help", "user_help_group_id"); break;
            case Step::Notice:
                requireText(step, "event_ok_popup_title_" + text(what));
                requireText(step, "event_ok_popup_body_" + text(what));
                break;
            default: break;
        }
    }
    checkEnds();
}

// Only the step End ends a scene: without it, the game would wait for ever.
void Checker::checkEnds() {
    std::map<int, const Row*> last;  // by group
    for (const Row& step : table("event_script").rows) {
        const Row*& latest = last[step.number("event_group_id")];
        if (!latest || latest->id() < step.id()) latest = &step;
    }
    for (auto [group, step] : last)
        if (step->number("action_type") != Step::End)
            fault(*step, "scene " + text(group) + " has no end (10000)");
}

void Checker::checkNotifications() {
    const Table& notifications = table("random_notification");
    std::set<int> without, all;
    for (const Row& row : notifications.rows) {
        all.insert(row.number("type"));
        if (!row.number("requires_hazmo")) without.insert(row.number("type"));
        std::string key =
            "local_notification_text_" + text(row.number("type")) + "_" + text(row.number("variation"));
        if (!texts.contains(key)) fault(row, "there is no text " + key);
    }
    for (int type : all)
        if (!without.contains(type))
            fault(notifications, "type " + text(type) + " has no text that works without Hazelmote");
}

void Checker::checkPictures() {
    for (const auto& [name, shown] : tables) {
        if (!shown.form->pictures) continue;
        const Yaml* icons = pictures.find(name);
        for (const Row& row : shown.rows)
            if (row.enabled() && (!icons || !icons->find(text(row.id()))))
                fault(row, name + " " + text(row.id()) + " has no picture in pictures.yaml");
    }
    for (const Row& deco : table("deco").rows)
        if (deco.enabled() && !find("deco_looks", deco.id()))
            fault(deco, "deco " + text(deco.id()) + " has no row in deco_looks");
}

// Pictures whose names the game makes from a row's id. Without them, a field would look empty or a page
// would stay white.
void Checker::checkDrawings() {
    constexpr int field = 1010100;
    for (const Row& product : table("prod_item").rows)
        for (int age = 1; age <= 3 && product.number("deco_id") == field; ++age)
            requireDrawing(product, "crop_" + text(product.id()) + "_" + text(age));
    for (const Row& maker : table("prod_base").rows) {
        if (maker.number("type") < Animal) continue;
        for (const char* part : {"bg_", "chara_"})
            requireDrawing(maker, "farm_production_" + (part + text(maker.id())));
        if (maker.number("type") != Animal) continue;
        for (const char* part : {"bait_", "box_bait_"})
            requireDrawing(maker, "farm_production_" + (part + text(maker.id())));
        requireAnimation(maker, "animal" + text(maker.id()));
    }
    for (const Row& look : table("deco_looks").rows)
        if (std::string kind = look["kind"].text; kind != "still" && kind != "crop")
            requireAnimation(look, "deco_" + text(look.id()));
    for (const Row& line : table("chara_talk").rows)
        if (int scene = line.number("chara_talk_scene_image"); scene && line.number("order") == 1)
            requireDrawing(line, "story_" + text(scene));
    for (const Row& page : table("user_help").rows)
        if (int image = page.number("help_image")) requireDrawing(page, "user_help_image_" + text(image));
}

void Checker::requireDrawing(const Row& row, const std::string& name) {
    if (!drawings.contains(name)) fault(row, "content/pictures has no " + name);
}

void Checker::requireAnimation(const Row& row, const std::string& name) {
    if (!animations.contains(name)) fault(row, "content/animations has no " + name);
}

void Checker::requireText(const Row& row, const std::string& key) {
    if (!texts.contains(key)) fault(row, "there is no text " + key);
}

// Texts whose keys the game makes from ids, where no column of the row holds them.
void Checker::checkFamiliesOfTexts() {
    for (const Row& step : table("event_script").rows)
        if (int kind = step.number("action_type"); kind == Step::Talk || kind == Step::Narration)
            requireText(step, "chara_talk_title_" + text(step.number("event_group_id")));
    for (const Row& help : table("user_help").rows)
        requireText(help, "user_help_title_" + text(help.number("user_help_group_id")));
    for (const Row& item : table("item").rows)
        if (item.enabled() && item.number("type") != GOODS)
            requireText(item, "item_guide_" + text(item.id()));
    for (const Row& quest : table("quest").rows)
        requireText(quest, "quest_achieve_" + text(quest.number("type")));
    for (const Row& present : table("welcome_package").rows) {
        int package = present.number("package_id");
        requireText(present, "popup_welcome_pack_header_" + text(package));
        requireText(present, "menu_shop_welcome_pack_button_title_" +
                                 (package < 10 ? "0" + text(package) : text(package)));
    }
}

// Texts that templates name. Where one is missing, players would read NO KEY.
void Checker::checkTemplates() {
    for (const Yaml& key : textKeys)
        if (!texts.contains(key.text)) faults.add(key.place, "there is no text " + key.text);
}
