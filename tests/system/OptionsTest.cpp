#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/system/Options.h"

namespace {

// What the game prints when it is started with these options; nothing if they are right.
std::string Start(std::vector<std::string> words) {
    std::vector<char*> arguments{nullptr};
    for (std::string& word : words) arguments.push_back(word.data());
    options() = {};
    try {
        readOptions(int(arguments.size()), arguments.data());
        return "";
    } catch (const Error& error) {
        return error.what();
    }
}

}  // namespace

TEST(Options, ReportUnusableValuesAndUnknownOptions) {
    for (const auto& [option, wrong] : std::vector<std::pair<std::string, std::vector<std::string>>>{
             {"--server",
              {"HOST:abc", "http://farm:8008", "http://farm", ":8008", "farm:", "farm:0", "farm:65535",
               "farm:8008/", "a b:1", "fe80::1:8008"}},
             {"--size", {"720", "720x", "x1280", "0x1280", "720x-1", "720x1280x3", "99999999999x1"}},
             {"--seed", {"-1", "one", "1.5", "99999999999"}},
             {"--now", {"today", "2026-13-01T00:00:00Z", "2026-01-31"}},
             {"--language", {"de"}},
         })
        for (const std::string& value : wrong) {
            std::string said = Start({option, value});
            EXPECT_TRUE(said.starts_with(option + " takes ") && said.ends_with(", not " + value)) << said;
        }
    EXPECT_EQ(Start({"--size"}), "--size needs a value behind it");
    EXPECT_TRUE(Start({"--volume", "3"}).starts_with("there is no option --volume"));
    options() = {};
}

TEST(Options, ThePortOfTheServerMayBeLeftOut) {
    for (const auto& [given, host, port] : {
             std::tuple{"farm.local:8010", "farm.local", 8010},
             std::tuple{"[fe80::1]:8010", "[fe80::1]", 8010},
             std::tuple{"192.168.1.20", "192.168.1.20", 0},
         }) {
        EXPECT_EQ(Start({"--server", given}), "");
        EXPECT_EQ(options().server, host);
        EXPECT_EQ(options().port, port);
    }
    options() = {};
}
