#pragma once

#include <string>

// The functions that led to the caller, one on each line, the innermost first. Empty on systems that can't
// tell.
std::string stackTrace();
