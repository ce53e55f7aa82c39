#pragma once

#include <string>

#include "engine/base/Vec2.h"
#include "engine/scene/Object.h"

// What the robot sees of the scene. A path such as "Window/Ok" names objects from above to below; there may
// be others between them. "(Clone)" at the end of a name is ignored. If several objects match, the last one
// counts, or with "Seed#2" the second.
Handle<Object> findSeen(const std::string& path);  // the last match that is visible on the screen
bool existsActive(const std::string& path);        // also off the screen; "#2" isn't understood
std::string shownText(const Object& object);       // of all texts on it and below, without their tags
std::string cutText(const Object& object);  // the first text that is too long for its place; empty: all fit
Vec2 screenPlace(const Object& object);     // its middle, in logical pixels
// The path of what would get a tap on this object, or "nothing"; empty if the object gets it itself, or the
// button that it is a part of.
std::string tapObstacle(const Object& object);
std::string listTree(const Object& object);  // its active objects, a line each
std::string listTree();
