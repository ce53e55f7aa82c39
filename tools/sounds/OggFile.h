#pragma once

#include <filesystem>

#include "Track.h"

void writeOgg(const Track& track, const std::filesystem::path& file);
