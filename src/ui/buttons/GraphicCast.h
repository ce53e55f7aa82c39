#pragma once

#include "engine/draw/Drawing.h"

// Takes touches and shows nothing: the part of a button that may be touched beside what is seen of it.
class GraphicCast : public Drawing {};
