#pragma once

#include "engine/base/List.h"

void seedRandom(unsigned seed);      // the same seed draws the same numbers on every machine
int randomInt(int from, int below);  // without `below`; always `from` if that leaves no number
float randomFloat(float from, float to);
template <class T>
void shuffle(const List<T>& list) {
    for (int i = list.size(); i > 1;) {
        int j = randomInt(0, i--);
        T t = list[i];
        list[i] = list[j];
        list[j] = t;
    }
}
