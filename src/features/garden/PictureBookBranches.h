#pragma once

#include "engine/base/List.h"

struct SecretFlowerGrowth;

// A stem in the picture book, from a form to the forms in the next row that can grow from it. `height` is
// where it turns, above the middle between the rows; `color` is one of two. So one can
// follow stems that cross each other.
struct PictureBookBranch {
    Ref<SecretFlowerGrowth> from;
    float height = 0;
    int color = 1;
};
List<PictureBookBranch> layBranches(const List<Ref<SecretFlowerGrowth>>& forms);
