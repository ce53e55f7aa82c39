#pragma once

#include <vector>

#include "Note.h"
#include "YamlNode.h"

// Reads the notes of a part, either written out or as a pattern over chords. `beats` is the length of a bar:
// written bars end with | and must have that length, so that a mistake is reported where it was made.
std::vector<Note> readNotes(const YamlNode& part, double beats);
