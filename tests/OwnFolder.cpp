#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

namespace {

// Several test programs run at once, and other accounts may have run them before, so each has a folder of
// its own for temporary files, also for those of the game.
struct OwnFolder {
    std::string path = std::filesystem::temp_directory_path() / "farm-test-XXXXXX";
    pid_t owner = getpid();

    OwnFolder() {
        if (!mkdtemp(path.data())) std::abort();
        for (const char* place : {"TEST_TMPDIR", "TMPDIR"}) setenv(place, path.c_str(), true);
    }
    ~OwnFolder() {
        std::error_code gone;
        if (owner == getpid()) std::filesystem::remove_all(path, gone);  // not in a forked process
    }
};
const OwnFolder folder;

}  // namespace
