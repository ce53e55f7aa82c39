#include "GameStage.h"
#include "core/EventList.h"
#include "core/UserDataManager.h"
#include "features/inventory/DecoList.h"
#include "features/inventory/UiItemArea.h"
#include "features/mainscreen/MainPages.h"

class ThingPageTest : public GameStage {
protected:
    void OpenPage(const std::string& beginning, Lang language = Lang::EN) {
        Open(beginning, language);
        Tap("farm-menu1");
        Run(0.5f);
    }
};

static const char* const PLAYER =
    R"({"level": 12, "coins": 12480,
        "decos": {"3000200": 12, "3000300": 8, "4000300": 4, "4003000": 1, "3001000": 9, "2001300": 3, "4001500": 2,
                  "3000600": 5, "2000200": 2, "5000200": 24},
        "items": {"10101": 12, "10104": 6, "10105": 4, "20101": 3, "30101": 5, "30201": 8, "90001": 3, "95001": 1}})";

TEST_F(ThingPageTest, Looks) {
    OpenPage(PLAYER);
    Shoot("inventory_decos");
    Tap("UiItemArea/Tabs/DressUp");
    Run(0.3f);
    Shoot("inventory_dresses");
    Tap("UiItemArea/Tabs/Items");
    Run(0.3f);
    Shoot("inventory_items");
}
