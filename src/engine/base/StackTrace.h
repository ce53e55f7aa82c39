#pragma once

#include <string>

std::string stackTrace();  // a function on each line, the innermost first; empty on systems that can't tell
