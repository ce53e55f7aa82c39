#pragma once

#include "engine/base/List.h"

struct SecretFlowerGrowth;

// A stem in the picture book, from a form to the forms in the next row that can grow from it. Stems that
// cross each other differ in `height`, where they turn above the middle between the rows, and in `color`.
struct PictureBookBranch {
    Ref<SecretFlowerGrowth> from;
    float height = 0;
    int color = 1;
};
List<PictureBookBranch> layBranches(const List<Ref<SecretFlowerGrowth>>& forms);
