// sounds INSTRUMENTS SCORE OUTPUT
// Plays every sound that the score names and writes each as an Ogg file to OUTPUT.
#include <exception>
#include <iostream>

#include "OggFile.h"
#include "Orchestra.h"

int main(int count, char** arguments) {
    if (count != 4) {
        std::cerr << "sounds INSTRUMENTS SCORE OUTPUT\n";
        return 2;
    }
    try {
        const Orchestra orchestra(arguments[1]);
        const std::filesystem::path output = arguments[3];
        for (const auto& [name, sound] : YamlNode::read(arguments[2]).entries())
            writeOgg(orchestra.play(sound), output / (name + ".ogg"));
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
