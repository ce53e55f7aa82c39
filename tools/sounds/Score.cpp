#include "Score.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <sstream>

namespace {

// A word of a score, such as "c5+e5:2": what sounds, and for how many beats.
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

// How hard a part is played. Marks from pp to f stand between the notes; < or > lead gradually to the next
// mark.
class Dynamics {
public:
    bool reads(const std::string& word, double now) {
        const std::map<std::string, double> forces{
            {"pp", 0.45}, {"p", 0.6}, {"mp", 0.75}, {"mf", 0.9}, {"f", 1.05}};
        const bool gradual = word == "<" || word == ">";
        const auto force = forces.find(word);
        if (!gradual && force == forces.end()) return false;
        marks_.push_back({now, gradual ? marks_.back().force : force->second, gradual});
        return true;
    }
    double forceAt(double time) const {
        size_t next = 1;
        while (next < marks_.size() && marks_[next].at <= time + 1e-6) ++next;
        const Mark& mark = marks_[next - 1];
        if (!mark.gradual || next == marks_.size()) return mark.force;
        return mark.force +
               (marks_[next].force - mark.force) * (time - mark.at) / (marks_[next].at - mark.at);
    }

private:
    struct Mark {
        double at, force;
        bool gradual;
    };
    std::vector<Mark> marks_{{0, 0.9, false}};
};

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
        {"maj7", {0, 4, 7, 11}}, {"sus", {0, 5, 7, 12}}, {"add9", {0, 4, 7, 14}}, {"m9", {0, 3, 7, 14}},
        {"6", {0, 4, 7, 9}},     {"m6", {0, 3, 7, 9}},   {"9", {0, 4, 10, 14}},   {"dim", {0, 3, 6, 9}},
        {"7sus", {0, 5, 7, 10}}, {"m7b5", {0, 3, 6, 10}}};
    const auto kind = kinds.find(name.substr(at));
    if (kind == kinds.end()) where.fail("'" + name + "' is no chord that we know");
    std::vector<int> tones = kind->second;
    for (int& tone : tones) tone += root;
    return tones;
}

// Moves a chord's tones into the octave around a note, so that from chord to chord each voice takes a small
// step.
std::vector<int> near(std::vector<int> tones, int middle) {
    for (int& tone : tones) tone = middle - 6 + ((tone - middle + 6) % 12 + 12) % 12;
    std::sort(tones.begin(), tones.end());
    tones.erase(std::unique(tones.begin(), tones.end()), tones.end());
    if (tones.size() < 4) tones.push_back(tones[0] + 12);  // patterns count four tones a chord
    return tones;
}

std::vector<Note> writtenOut(const YamlNode& notes, double length, double beats) {
    std::vector<Note> found;
    std::istringstream words(notes.text());
    double now = 0, bar = 0;
    int bars = 1;
    Dynamics dynamics;
    for (std::string word; words >> word;) {
        if (dynamics.reads(word, now)) continue;
        if (word == "|") {
            if (std::abs(now - bar - beats) > 1e-6)
                notes.fail("bar " + std::to_string(bars) + " has " + std::to_string(now - bar) + " beats");
            bar = now;
            ++bars;
            continue;
        }
        const Token token = readToken(notes, word, length);
        int turn = 0;
        for (const std::string& name : token.names)
            if (name != "-") found.push_back({now, token.length, pitchOf(notes, name), 1, turn++});
        now += token.length;
    }
    for (Note& note : found) note.force = dynamics.forceAt(note.start);
    return found;
}

std::vector<Note> overChords(const YamlNode& part, double length, double beats) {
    const YamlNode chords = part["chords"], pattern = part["pattern"];
    const auto middle = part.find("near");
    // With `near`, the chords' tones are complete pitches already: octave -1 adds nothing to them.
    const double octave = middle ? -1 : part.number("octave", 4);
    // Several patterns take turns, bar by bar.
    std::vector<std::vector<Token>> patterns(1);
    std::istringstream patternWords(pattern.text());
    for (std::string word; patternWords >> word;)
        if (word == "|")
            patterns.emplace_back();
        else
            patterns.back().push_back(readToken(pattern, word, length));
    for (const auto& steps : patterns)
        if (steps.empty()) pattern.fail("a bar of the pattern has nothing to play");

    std::vector<Note> found;
    std::istringstream words(chords.text());
    double now = 0;
    Dynamics dynamics;
    for (std::string word; words >> word;) {
        if (word == "|" || dynamics.reads(word, now)) continue;
        const Token chord = readToken(chords, word, beats);
        const double end = now + chord.length;
        const bool rest = chord.names[0] == "-";
        std::vector<int> tones = rest ? std::vector<int>{} : chordTones(chords, chord.names[0]);
        if (middle && !rest) tones = near(tones, int(pitchOf(*middle, middle->text())));
        const std::vector<Token>& steps = patterns[size_t(now / beats + 1e-6) % patterns.size()];
        double at = now;
        for (size_t i = 0; at < end - 1e-6; ++i) {
            const Token& step = steps[i % steps.size()];
            int turn = 0;
            for (const std::string& name : step.names) {
                if (rest || name == "-") continue;
                const int tone = name[0] - '1';
                if (name.size() != 1 || tone < 0 || tone > 7)
                    pattern.fail("'" + name + "' is no tone: 1 to 8, or -");
                const double pitch = 12 * (octave + 1 + tone / 4) + tones[size_t(tone) % 4];
                found.push_back({at, std::min(step.length, end - at), pitch, 1, turn++});
            }
            at += step.length;
        }
        now = end;
    }
    for (Note& note : found) note.force = dynamics.forceAt(note.start);
    return found;
}

}  // namespace

std::vector<Note> readNotes(const YamlNode& part, double beats) {
    const double length = part.number("length", 1);
    const std::vector<Note> once =
        part.find("notes") ? writtenOut(part["notes"], length, beats) : overChords(part, length, beats);
    std::vector<double> starts;
    if (const auto bars = part.find("bars"))
        for (const YamlNode& bar : bars->items()) starts.push_back((bar.number() - 1) * beats);
    else
        starts.push_back(0);
    std::vector<Note> notes;
    for (const double start : starts)
        for (Note note : once) {
            note.pitch += part.number("higher", 0);
            note.start += start + part.number("later", 0);
            // Varies the force a little, as people do.
            note.force *= 0.94 + 0.06 * std::cos(note.start * 2.7 + note.pitch);
            notes.push_back(note);
        }
    return notes;
}
