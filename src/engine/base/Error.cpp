#include "engine/base/Error.h"

#include <string>

void failNull(const char* function) {
    std::string f = function;
    auto at = f.rfind("[with T = ");
    throw Error("used a " + (at == f.npos ? f : f.substr(at + 10, f.find_first_of(";]", at) - at - 10)) +
                " that is none");
}
