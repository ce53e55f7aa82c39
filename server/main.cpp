// farm-server --data FOLDER --content FOLDER [--port N] [--host ADDRESS]

#include <sys/stat.h>

#include <filesystem>
#include <iostream>
#include <map>

#include "ApiServer.h"
#include "HttpServer.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Resources.h"

int main(int count, char** arguments) {
    std::map<std::string, std::string> options{
        {"--port", "8008"}, {"--host", "127.0.0.1"}, {"--data", ""}, {"--content", ""}};
    for (int i = 1; i < count; i += 2) {
        auto option = options.find(arguments[i]);
        if (option == options.end() || i + 1 == count) {
            std::cerr << "farm-server --data FOLDER --content FOLDER [--port N] [--host ADDRESS]\n";
            return 2;
        }
        option->second = arguments[i + 1];
    }
    try {
        umask(S_IRWXG | S_IRWXO);  // the players' keys are nobody else's business
        std::filesystem::create_directories(options["--data"]);
        setResourceFolder(options["--content"]);
        MasterTables::LoadLocal(Lang::EN);
        Downloads downloads(options["--content"]);
        Database database(options["--data"] + "/players.db");
        ApiServer api(database, downloads);
        HttpServer(api, downloads).run(options["--host"], std::stoi(options["--port"]));
    } catch (const std::exception& error) {
        std::cerr << "The server can't go on: " << error.what() << std::endl;
        return 1;
    }
}
