#pragma once

#include "engine/draw/Drawing.h"

// An invisible drawing that takes touches: for touch areas without a picture of their own.
class GraphicCast : public Drawing {};
