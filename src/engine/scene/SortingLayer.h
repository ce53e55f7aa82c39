#pragma once

// Drawing layers, from back to front. Within one, Canvas::order counts, then the place in the tree.
enum class SortingLayer { GroundLayer, GroundLayer1, DecoLayer, Default, MoveLayer, MoveLayer1 };
