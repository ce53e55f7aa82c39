#pragma once

// Times in beats. The pitch counts half tones; 69 is the a of 440 hertz.
struct Note {
    double start = 0, length = 1, pitch = 69, loudness = 1;
};
