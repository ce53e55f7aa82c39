#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "Instrument.h"
#include "Note.h"
#include "Track.h"

// Has all instruments of a file, and plays a sound as the score describes it.
class Orchestra {
public:
    explicit Orchestra(const std::filesystem::path& instruments);
    Track play(const YamlNode& sound) const;

private:
    struct Voice {
        const Instrument& instrument;
        std::vector<Note> notes;
        double loudness, place, strum;
    };
    std::vector<Voice> readVoices(const YamlNode& sound, double beats) const;

    std::map<std::string, Instrument> instruments_;
};
