#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>
#include <cstdlib>
#include <filesystem>

#include "ShellWords.h"
#include "engine/base/Base64.h"
#include "engine/base/Characters.h"
#include "engine/base/DateTime.h"
#include "engine/base/File.h"
#include "engine/base/Frame.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Random.h"
#include "engine/base/Resources.h"
#include "engine/base/Set.h"

static std::string folder(const std::string& name) {
    std::string path = testing::TempDir() + "base_test_" + name;
    std::filesystem::remove_all(path);
    std::filesystem::create_directories(path);
    return path;
}

TEST(Preferences, SurviveTheEndOfTheGame) {
    std::string at = folder("preferences"), large(300000, 'x');
    Preferences::open(at);
    Preferences::set("save", large);
    Preferences::set("name", "農場\n\"");
    Preferences::flush();
    Preferences::set("name", "never flushed");
    replaceFile(at + "/preferences.json.new", "half a fi");  // the game was ended in the middle of a flush
    Preferences::open(at);
    EXPECT_EQ(Preferences::get("save"), large);
    EXPECT_EQ(Preferences::get("name"), "農場\n\"");
    Preferences::remove("save");
    Preferences::flush();
    Preferences::open(at);
    EXPECT_FALSE(Preferences::has("save"));
}

TEST(Preferences, AFailedWriteKeepsTheOldFileAndIsRepeated) {
    std::string at = folder("refused");
    Preferences::open(at);
    Preferences::set("a", "1");
    EXPECT_TRUE(Preferences::flush());
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit full{1000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    Preferences::set("a", std::string(5000, '2'));
    bool isKept = Preferences::flush();
    setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_FALSE(isKept);
    EXPECT_EQ(readFile(at + "/preferences.json"), R"({"a":"1"})");
    EXPECT_FALSE(std::filesystem::exists(at + "/preferences.json.new"));
    EXPECT_TRUE(Preferences::flush());
    Preferences::open(at);
    EXPECT_EQ(Preferences::get("a").size(), 5000u);
}

TEST(Preferences, ADamagedFileIsKeptAside) {
    std::string at = folder("damaged");
    for (const char* damaged : {"{\"a\":", "{\"a\""}) {
        replaceFile(at + "/preferences.json", damaged);
        Preferences::open(at);
        EXPECT_FALSE(Preferences::has("a"));
    }
    EXPECT_EQ(readFile(at + "/preferences.json.damaged"), "{\"a\":");
    EXPECT_EQ(readFile(at + "/preferences.json.damaged-2"), "{\"a\"");
}

TEST(Preferences, WholeEntriesOfADamagedFileAreRead) {
    std::string at = folder("cut");
    replaceFile(at + "/preferences.json", R"({"a":"1","b":"2\",\"3","c":"4)");
    for (bool isDamaged : {true, false}) {
        Preferences::open(at);
        EXPECT_EQ(Preferences::wereDamaged(), isDamaged);
        EXPECT_EQ(Preferences::get("b"), R"(2","3)");
        EXPECT_FALSE(Preferences::has("c"));
    }
}

TEST(Resources, ComeFromTheGameAndFromOpenBundles) {
    std::string at = folder("resources"), bundle = folder("bundle");
    std::filesystem::create_directories(bundle + "/sounds");
    replaceFile(at + "/own.txt", "own");
    replaceFile(bundle + "/own.txt", "of the bundle");
    replaceFile(bundle + "/sounds/long.txt", std::string(1000, 'l'));
    std::string pack = shellWords({"tar", "-C", bundle, "-cf", at + "/b.tar", "own.txt", "sounds"});
    ASSERT_EQ(std::system(pack.c_str()), 0);
    setResourceFolder(at);
    EXPECT_THROW(readText("sounds/long.txt"), Error);
    EXPECT_FALSE(openBundle("B", at + "/own.txt") || openBundle("B", at + "/missing"));
    EXPECT_TRUE(openBundle("B", at + "/b.tar"));
    EXPECT_EQ(readText("own.txt"), "own");
    EXPECT_EQ(readText("sounds/long.txt"), std::string(1000, 'l'));
    closeBundle("B");
    EXPECT_FALSE(hasResource("sounds/long.txt"));
}

TEST(DateTime, GoesBackAndForth) {
    std::int64_t moment = 1769848245678;
    DateTime d{2026, 1, 31, 8, 30, 45, 678};
    EXPECT_EQ(utcDate(moment), d);
    EXPECT_EQ(utcMoment(d), moment);
    EXPECT_EQ(localMoment(localDate(moment)), moment);
    EXPECT_EQ(utcDate(-1), (DateTime{1969, 12, 31, 23, 59, 59, 999}));
    EXPECT_LT(DateTime(), d);
    EXPECT_EQ(d.text("yyyy/M/d HH:mm"), "2026/1/31 08:30");
    EXPECT_EQ(d.text("M/dd HH:mm"), "1/31 08:30");
    EXPECT_EQ(iso8601(moment), "2026-01-31T08:30:45.678Z");
    EXPECT_EQ(rfc1123(moment), "Sat, 31 Jan 2026 08:30:45 GMT");
    EXPECT_EQ(fromRfc1123(rfc1123(moment)), moment - 678);
    EXPECT_EQ(fromIso8601(iso8601(moment)), moment);
    EXPECT_EQ(fromIso8601("2026-01-31T17:30:45.67+09:00"), moment - 8);
    for (const char* wrong : {"", "yesterday", "2026-02-30T00:00:00Z", "2026-01-31T08:30:45?"})
        EXPECT_THROW(fromIso8601(wrong), Error) << wrong;
    EXPECT_THROW(fromRfc1123("Sat, 31 Foo 2026 08:30:45 GMT"), Error);
}

TEST(Base64, GoesBackAndForth) {
    for (std::string bytes :
         {std::string(), std::string("a"), std::string("ab"), std::string("\0\xff\x80", 3)})
        EXPECT_EQ(fromBase64(toBase64(bytes)), bytes);
    EXPECT_EQ(toBase64("any carnal pleas"), "YW55IGNhcm5hbCBwbGVhcw==");
    for (const char* wrong : {"YQ", "Y===", "Y*==", "YQ=a"}) EXPECT_THROW(fromBase64(wrong), Error) << wrong;
}

TEST(Characters, BytesThatAreNoUtf8CountOneByOne) {
    EXPECT_EQ(characterCount("畑a\xe7\x95"), 4);  // the last character is cut off
    EXPECT_EQ(characterCount("\xf8\x80\x80\x80"), 4);
    EXPECT_EQ(halfWidth("１２Ａ畑\xff"), "12A畑\xff");
}

TEST(Map, KeepsItsOrderAndFindsItsKeys) {
    Map<std::string, int> map;
    for (int i = 0; i < 1000; ++i) map.set("key" + std::to_string(i), i);
    map.remove("key0");
    map.set("key7", -7);
    EXPECT_EQ(map["key7"], -7);
    EXPECT_EQ(map.get("key999"), 999);
    EXPECT_EQ(map.get("key0", 5), 5);
    EXPECT_THROW(map["key0"], Error);
    int before = 0;
    for (auto [key, value] : map) EXPECT_EQ(key, "key" + std::to_string(++before));
    map.clear();
    EXPECT_FALSE(map.has("key7"));
    Set<int> set = {};
    EXPECT_TRUE(set.add(-3));
    EXPECT_FALSE(set.add(-3));
}

TEST(Random, DrawsTheSameForTheSameSeed) {
    seedRandom(7);
    int first = randomInt(-5, 5);
    bool seen[3] = {};
    for (int i = 0; i < 100; ++i) seen[randomInt(0, 3)] = true;
    EXPECT_TRUE(seen[0] && seen[1] && seen[2]);
    seedRandom(7);
    EXPECT_EQ(randomInt(-5, 5), first);
}

TEST(Log, ListenersMayLogAndFail) {
    static int heard;
    heard = 0;
    onLog.add(+[](std::string, std::string, LogLevel) {
        ++heard;
        logWarning("listening");
        throw Error("tired");
    });
    logError("something");
    onLog.clear();
    EXPECT_GT(heard, 1);
    EXPECT_LT(heard, 20);
}

TEST(Clock, GoesOnWithTheFramesWhenDriven) {
    driveDeviceTime(1000);
    Frame::current().pass(0.5f, 2);
    EXPECT_EQ(deviceTime(), 3000);
    driveDeviceTime(0);
    EXPECT_GT(deviceTime(), 1700000000000);
}
