// sounds INSTRUMENTS SCORE OUTPUT
// Plays every sound that the score names and writes each as an Ogg file to OUTPUT.
#include <algorithm>
#include <cmath>
#include <exception>
#include <iostream>
#include <map>

#include "Finish.h"
#include "Instrument.h"
#include "OggFile.h"
#include "Score.h"

namespace {

using Instruments = std::map<std::string, Instrument>;

struct Voice {
    const Instrument& instrument;
    std::vector<Note> notes;
    double loudness, place;
};

std::vector<Voice> readVoices(const YamlNode& sound, const Instruments& instruments, double beats) {
    std::vector<Voice> voices;
    for (const YamlNode& part : sound["parts"].items()) {
        part.only({"instrument", "notes", "chords", "pattern", "length", "octave", "higher", "later",
                   "loudness", "place"});
        const YamlNode name = part["instrument"];
        const auto instrument = instruments.find(name.text());
        if (instrument == instruments.end()) name.fail("there is no instrument '" + name.text() + "'");
        voices.push_back({instrument->second, readNotes(part, beats), part.number("loudness", 1),
                          part.number("place", 0)});
    }
    return voices;
}

Track play(const YamlNode& sound, const Instruments& instruments) {
    sound.only({"tempo", "beats", "loop", "loudness", "room", "parts"});
    const double beat = 60 / sound.number("tempo", 60), beats = sound.number("beats", 4);
    const bool loop = sound.flag("loop", false);
    const std::vector<Voice> voices = readVoices(sound, instruments, beats);
    double end = 0;
    for (const Voice& voice : voices)
        for (const Note& note : voice.notes)
            end = std::max(end, (note.start + note.length) * beat + (loop ? 0 : voice.instrument.ring()));
    if (loop) end = std::ceil(end / (beats * beat) - 1e-6) * beats * beat;  // whole bars

    const double room = sound.number("room", 0.3);
    Track track(end + (loop ? 0 : room * 0.8), loop);
    for (const Voice& voice : voices)
        for (const Note& note : voice.notes)
            voice.instrument.play(track, note.start * beat, note.length * beat, note.pitch,
                                  note.loudness * voice.loudness, voice.place);
    addRoom(track, room);
    setLoudness(track, sound.number("loudness", 1));
    if (!loop) cutTail(track);
    return track;
}

void run(const char* instrumentFile, const char* score, const std::filesystem::path& output) {
    Instruments instruments;
    for (const auto& [name, node] : YamlNode::read(instrumentFile).entries()) instruments.emplace(name, node);
    for (const auto& [name, sound] : YamlNode::read(score).entries())
        writeOgg(play(sound, instruments), output / (name + ".ogg"));
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 4) {
        std::cerr << "sounds INSTRUMENTS SCORE OUTPUT\n";
        return 2;
    }
    try {
        run(arguments[1], arguments[2], arguments[3]);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
