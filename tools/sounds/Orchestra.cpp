#include "Orchestra.h"

#include <algorithm>
#include <cmath>

#include "Finish.h"
#include "Score.h"

Orchestra::Orchestra(const std::filesystem::path& instruments) {
    for (const auto& [name, node] : YamlNode::read(instruments).entries()) instruments_.emplace(name, node);
}

// The second half of each beat comes a little late.
static double swung(double time, double swing) {
    const double beat = std::floor(time), within = time - beat;
    return beat + (within < 0.5 ? within * (1 + 2 * swing) : within * (1 - 2 * swing) + 2 * swing);
}

std::vector<Orchestra::Voice> Orchestra::readVoices(const YamlNode& sound, double beats) const {
    std::vector<Voice> voices;
    for (const YamlNode& part : sound["parts"].items()) {
        part.only({"instrument", "notes", "chords", "pattern", "length", "octave", "near", "bars", "higher",
                   "later", "strum", "loudness", "place"});
        const YamlNode name = part["instrument"];
        const auto instrument = instruments_.find(name.text());
        if (instrument == instruments_.end()) name.fail("there is no instrument '" + name.text() + "'");
        voices.push_back({instrument->second, readNotes(part, beats), part.number("loudness", 1),
                          part.number("place", 0), part.number("strum", 0)});
    }
    return voices;
}

Track Orchestra::play(const YamlNode& sound) const {
    sound.only({"tempo", "beats", "swing", "loop", "loudness", "room", "parts"});
    const double beat = 60 / sound.number("tempo", 60), beats = sound.number("beats", 4);
    const bool loop = sound.flag("loop", false);
    const double swing = sound.number("swing", 0);
    const std::vector<Voice> voices = readVoices(sound, beats);
    double end = 0;
    for (const Voice& voice : voices)
        for (const Note& note : voice.notes)
            end = std::max(end, (note.start + note.length) * beat + (loop ? 0 : voice.instrument.ring()));
    if (loop) end = std::ceil(end / (beats * beat) - 1e-6) * beats * beat;  // whole bars

    const double room = sound.number("room", 0.3);
    Track track(end + (loop ? 0 : room * 0.8), loop);
    for (const Voice& voice : voices)
        for (const Note& note : voice.notes) {
            // In a tune, notes come slightly late, as when people play; effects are exact.
            const double late = loop ? 0.004 * (1 + std::sin(note.start * 5.1 + note.pitch)) : 0;
            voice.instrument.play(
                track, {swung(note.start, swing) * beat + note.turn * voice.strum + late, note.length * beat,
                        note.pitch, note.force, voice.loudness, voice.place});
        }
    addRoom(track, room);
    setLoudness(track, sound.number("loudness", 1));
    if (!loop) cutTail(track);
    return track;
}
