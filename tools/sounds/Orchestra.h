#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "Instrument.h"
#include "Note.h"
#include "Track.h"

// All instruments of a file; plays what a score says of a sound.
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
