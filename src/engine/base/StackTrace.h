#pragma once

#include <string>

std::string stackTrace();  // who called whom, the last one first; empty where the system can't tell
