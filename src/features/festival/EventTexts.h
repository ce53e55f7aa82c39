#pragma once

#include <string>

// Texts for points and ranks of the festival. Points above the highest shown number become that
// number with a plus; ranks that are too low to be shown, or missing, become "---".
std::string eventPointText(int points);
std::string eventRankText(int rank);
