// The game's server. It keeps the players in the data folder and reads the tables from the content folder.

#include <sys/stat.h>
#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <filesystem>
#include <iostream>
#include <map>
#include <random>

#include "ApiServer.h"
#include "Beginning.h"
#include "Faults.h"
#include "HttpServer.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Number.h"
#include "engine/base/Random.h"
#include "engine/base/Resources.h"

namespace {

constexpr const char* usage =
    "\nfarm-server --data FOLDER --content FOLDER\n"
    "  --port N          8008 unless told otherwise; 0 takes a free one\n"
    "  --host ADDRESS    127.0.0.1, so that only this machine reaches it\n"
    "  --clock device    for robots: time passes as on their device, and random numbers repeat\n"
    "  --begin FILE      where new players begin, for tests and robots; see Beginning.h\n"
    "  --faults FILE     what shall go wrong; see Faults.h";

using Options = std::map<std::string, std::string>;

Options read(int count, char** arguments) {
    Options options{{"--data", ""},  {"--content", ""}, {"--port", "8008"}, {"--host", "127.0.0.1"},
                    {"--clock", ""}, {"--begin", ""},   {"--faults", ""}};
    for (int i = 1; i < count; i += 2) {
        std::string name = arguments[i];
        if (!options.contains(name)) throw Error("there is no option " + name + usage);
        if (i + 1 == count) throw Error(name + " needs a value behind it" + usage);
        options[name] = arguments[i + 1];
    }
    for (const char* folder : {"--data", "--content"})
        if (options[folder].empty()) throw Error(std::string(folder) + " is missing" + usage);
    return options;
}

// The pages about the game are served on the next port, and 65535 has none.
int portIn(const std::string& text) {
    int port = 0;
    if (readNumber(text, port) && port >= 0 && port < 65535) return port;
    throw Error("--port takes a number up to 65534, not " + text);
}

bool followsDevice(const std::string& clock) {
    if (clock.empty()) return false;
    if (clock == "device") return true;
    throw Error("--clock takes device, not " + clock);
}

void serve(Options options) {
    int port = portIn(options["--port"]);
    bool followsDeviceClock = followsDevice(options["--clock"]);
    umask(S_IRWXG | S_IRWXO);  // only this user may read the players' data
    std::filesystem::create_directories(options["--data"]);
    setResourceFolder(options["--content"]);
    MasterTables::LoadLocal(Lang::EN);
    Downloads downloads(options["--content"]);
    Database database(options["--data"] + "/players.db");
    Beginning::file = options["--begin"];
    if (!Beginning::file.empty()) Beginning::fromFile();  // a faulty file ends the server at its start
    Faults faults(options["--faults"]);
    ApiServer api(database, downloads);
    api.followsDeviceClock = followsDeviceClock;
    // Without a seed, the random numbers are the same at each start, as robots need them.
    if (!followsDeviceClock) seedRandom(std::random_device()());
    HttpServer(api, downloads, faults).run(options["--host"], port);
}

}  // namespace

int main(int count, char** arguments) {
#ifdef __GLIBC__
    // Calls are answered one at a time, but by many threads. The C library would give each thread an arena of
    // its own, which keeps the memory of past calls.
    mallopt(M_ARENA_MAX, 1);
#endif
    try {
        serve(read(count, arguments));
    } catch (const std::exception& error) {
        std::cerr << "The server can't go on: " << error.what() << std::endl;
        return 1;
    }
}
