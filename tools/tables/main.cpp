#include <cstdio>
#include <cstring>
#include <stdexcept>

#include "Checker.h"
#include "Content.h"
#include "Pack.h"

// tables CONTENT OUT       checks the tables and texts and packs them into OUT/Json
// tables --check CONTENT   only checks
static int run(const std::string& folder, const std::string& out) {
    Faults faults;
    Content content(folder, faults);
    Checker(content, faults).checkAll();
    for (const std::string& line : faults.all())
        std::fprintf(stderr, "%s/%s\n", folder.c_str(), line.c_str());
    if (!faults.all().empty()) return 1;
    if (out.empty()) return 0;
    for (const TableForm& form : content.forms())
        writeIfChanged(out + "/Json/" + form.file + ".json", packed(content.tables.at(form.name)));
    return 0;
}

int main(int count, char** arguments) {
    bool checkOnly = count == 3 && !std::strcmp(arguments[1], "--check");
    if (count != 3) {
        std::fprintf(stderr, "usage: tables CONTENT OUT\n       tables --check CONTENT\n");
        return 2;
    }
    try {
        return checkOnly ? run(arguments[2], "") : run(arguments[1], arguments[2]);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
