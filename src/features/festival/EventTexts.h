#pragma once

#include <string>

// How points and ranks are written: points beyond a limit as that with a plus, and ranks beyond theirs, or
// none, as "---".
std::string eventPointText(int points);
std::string eventRankText(int rank);
