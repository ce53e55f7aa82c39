// The game's server. It keeps the players in the data folder and reads the tables from the content folder.

#include <sys/stat.h>

#include <filesystem>
#include <iostream>
#include <map>
#include <random>

#include "ApiServer.h"
#include "Beginning.h"
#include "Faults.h"
#include "HttpServer.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Random.h"
#include "engine/base/Resources.h"

namespace {

constexpr const char* usage =
    "farm-server --data FOLDER --content FOLDER\n"
    "  --port N          8008 unless told otherwise; 0 takes a free one\n"
    "  --host ADDRESS    127.0.0.1, so that only this machine reaches it\n"
    "  --clock device    for robots: time passes as on their device, and chance repeats itself\n"
    "  --begin FILE      where new players begin, for tests and robots; see Beginning.h\n"
    "  --faults FILE     what shall go wrong; see Faults.h\n";

using Options = std::map<std::string, std::string>;

bool read(int count, char** arguments, Options& options) {
    for (int i = 1; i < count; i += 2) {
        auto option = options.find(arguments[i]);
        if (option == options.end() || i + 1 == count) return false;
        option->second = arguments[i + 1];
    }
    return !options["--data"].empty() && !options["--content"].empty();
}

void serve(Options& options) {
    umask(S_IRWXG | S_IRWXO);  // the players' keys are nobody else's business
    std::filesystem::create_directories(options["--data"]);
    setResourceFolder(options["--content"]);
    MasterTables::LoadLocal(Lang::EN);
    Downloads downloads(options["--content"]);
    Database database(options["--data"] + "/players.db");
    Beginning::file = options["--begin"];
    Faults faults(options["--faults"]);
    ApiServer api(database, downloads);
    api.followsDeviceClock = options["--clock"] == "device";
    if (!api.followsDeviceClock) seedRandom(std::random_device()());
    HttpServer(api, downloads, faults).run(options["--host"], std::stoi(options["--port"]));
}

}  // namespace

int main(int count, char** arguments) {
    Options options{{"--data", ""},  {"--content", ""}, {"--port", "8008"}, {"--host", "127.0.0.1"},
                    {"--clock", ""}, {"--begin", ""},   {"--faults", ""}};
    if (!read(count, arguments, options)) {
        std::cerr << usage;
        return 2;
    }
    try {
        serve(options);
    } catch (const std::exception& error) {
        std::cerr << "The server can't go on: " << error.what() << std::endl;
        return 1;
    }
}
