#include "engine/base/Resources.h"

#include <fstream>
#include <iterator>

#include "engine/base/Error.h"

static std::string folder = ".";
void setResourceFolder(const std::string& to) { folder = to; }

std::string readText(const std::string& resource) {
    std::ifstream file(folder + "/" + resource, std::ios::binary);
    if (!file) throw Error("there is no resource " + resource + " in " + folder);
    return {std::istreambuf_iterator<char>(file), {}};
}
