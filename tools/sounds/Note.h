#pragma once

// Times in beats. The pitch counts half tones; 69 is the a of 440 hertz. The force is how hard it is played:
// 1 is full. In a chord that is strummed, `turn` tells whose string is next.
struct Note {
    double start = 0, length = 1, pitch = 69, force = 1;
    int turn = 0;
};
