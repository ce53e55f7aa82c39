#pragma once

#include <gtest/gtest.h>

#include "core/EventList.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/services/ShownBalances.h"
#include "core/services/ShownPoints.h"
#include "core/services/ShownStock.h"
#include "engine/base/Json.h"

// A new, empty player with small tables. Events that a test raises, and changes of the balances on the
// screen, are recorded; Heard() returns them, as in "OnCoinChange, QuestEvent 31 0 5, coins -3".
class PlayerTest : public testing::Test {
protected:
    void SetUp() override;
    void TearDown() override;

    template <class Holder>
    static void Install(const std::string& rows) {
        Holder::Install(fromJson<Ref<Holder>>(R"({"rows":[)" + rows + "]}"));
    }
    std::string Heard();  // what was recorded since the last call
    void Hear(const std::string& what) { heard += (heard.empty() ? "" : ", ") + what; }

private:
    std::string heard;
};
