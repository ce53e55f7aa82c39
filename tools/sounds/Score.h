#pragma once

#include <vector>

#include "Note.h"
#include "YamlNode.h"

// Reads the notes of a part, either written out or as a pattern over chords. `beats` is the length of a bar:
// bars are marked by | and counted, so that a slip is found where it was made.
std::vector<Note> readNotes(const YamlNode& part, double beats);
