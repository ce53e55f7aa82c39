#include "Score.h"

#include <cmath>
#include <map>
#include <sstream>

namespace {

// "c5+e5:2" is what sounds, and for how long.
struct Token {
    std::vector<std::string> names;
    double length;
};

Token readToken(const YamlNode& where, const std::string& text, double length) {
    Token token{{}, length};
    std::string names = text;
    if (const size_t colon = text.find(':'); colon != std::string::npos) {
        names = text.substr(0, colon);
        char* end = nullptr;
        token.length = std::strtod(text.c_str() + colon + 1, &end);
        if (*end || token.length <= 0) where.fail("'" + text + "' has no length after its colon");
    }
    std::istringstream all(names);
    for (std::string name; std::getline(all, name, '+');) token.names.push_back(name);
    return token;
}

int stepOf(char letter) {
    const std::map<char, int> steps{{'c', 0}, {'d', 2}, {'e', 4}, {'f', 5}, {'g', 7}, {'a', 9}, {'b', 11}};
    const auto found = steps.find(letter);
    return found == steps.end() ? -1 : found->second;
}

// "c5", "f#4", "bb3"
double pitchOf(const YamlNode& where, const std::string& name) {
    const int step = stepOf(name[0]);
    const size_t sign = name.size() > 1 && (name[1] == '#' || name[1] == 'b') ? 1 : 0;
    if (step < 0 || name.size() != 2 + sign || !std::isdigit(static_cast<unsigned char>(name.back())))
        where.fail("'" + name + "' is no note: write c5, f#4 or bb3");
    return 12 * (name.back() - '0' + 1) + step + (sign ? (name[1] == '#' ? 1 : -1) : 0);
}

// The tones of "C", "F#m", "G7", "Am7", "Fmaj7", "Dsus", from its root up.
std::vector<int> chordTones(const YamlNode& where, const std::string& name) {
    int root = stepOf(char(std::tolower(name[0])));
    if (root < 0) where.fail("'" + name + "' is no chord");
    size_t at = 1;
    if (name.size() > 1 && (name[1] == '#' || name[1] == 'b')) root += name[at++] == '#' ? 1 : -1;
    const std::map<std::string, std::vector<int>> kinds{
        {"", {0, 4, 7, 12}},     {"m", {0, 3, 7, 12}},   {"7", {0, 4, 7, 10}},    {"m7", {0, 3, 7, 10}},
        {"maj7", {0, 4, 7, 11}}, {"sus", {0, 5, 7, 12}}, {"add9", {0, 4, 7, 14}}, {"m9", {0, 3, 7, 14}}};
    const auto kind = kinds.find(name.substr(at));
    if (kind == kinds.end()) where.fail("'" + name + "' is no chord that we know");
    std::vector<int> tones = kind->second;
    for (int& tone : tones) tone += root;
    return tones;
}

std::vector<Note> writtenOut(const YamlNode& notes, double length, double beats) {
    std::vector<Note> found;
    std::istringstream words(notes.text());
    double now = 0, bar = 0;
    int bars = 1;
    for (std::string word; words >> word;) {
        if (word == "|") {
            if (std::abs(now - bar - beats) > 1e-6)
                notes.fail("bar " + std::to_string(bars) + " has " + std::to_string(now - bar) + " beats");
            bar = now, ++bars;
            continue;
        }
        const Token token = readToken(notes, word, length);
        for (const std::string& name : token.names)
            if (name != "-") found.push_back({now, token.length, pitchOf(notes, name)});
        now += token.length;
    }
    return found;
}

std::vector<Note> overChords(const YamlNode& part, double length, double beats) {
    const YamlNode chords = part["chords"], pattern = part["pattern"];
    const double octave = part.number("octave", 4);
    std::vector<Token> steps;
    std::istringstream patternWords(pattern.text());
    for (std::string word; patternWords >> word;) steps.push_back(readToken(pattern, word, length));

    std::vector<Note> found;
    std::istringstream words(chords.text());
    double now = 0;
    for (std::string word; words >> word;) {
        if (word == "|") continue;
        const Token chord = readToken(chords, word, beats);
        const double end = now + chord.length;
        const bool rest = chord.names[0] == "-";
        const std::vector<int> tones = rest ? std::vector<int>{} : chordTones(chords, chord.names[0]);
        double at = now;
        for (size_t i = 0; at < end - 1e-6; ++i) {
            const Token& step = steps[i % steps.size()];
            for (const std::string& name : step.names) {
                if (rest || name == "-") continue;
                const int tone = name[0] - '1';
                if (name.size() != 1 || tone < 0 || tone > 7)
                    pattern.fail("'" + name + "' is no tone: 1 to 8, or -");
                const double pitch = 12 * (octave + 1 + tone / 4) + tones[size_t(tone) % 4];
                found.push_back({at, std::min(step.length, end - at), pitch});
            }
            at += step.length;
        }
        now = end;
    }
    return found;
}

}  // namespace

std::vector<Note> readNotes(const YamlNode& part, double beats) {
    const double length = part.number("length", 1);
    std::vector<Note> notes =
        part.find("notes") ? writtenOut(part["notes"], length, beats) : overChords(part, length, beats);
    for (Note& note : notes) {
        note.pitch += part.number("higher", 0);
        note.start += part.number("later", 0);
        // Nobody plays every note alike.
        note.loudness = 0.92 + 0.08 * std::cos(note.start * 2.7 + note.pitch);
    }
    return notes;
}
