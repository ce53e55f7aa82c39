#pragma once

// Times are in beats. The pitch counts half tones; 69 is the A of 440 Hz. The force is how hard the note is
// played, 1 being full. `turn` is the note's place in a strummed chord, from 0.
struct Note {
    double start = 0, length = 1, pitch = 69, force = 1;
    int turn = 0;
};
