#pragma once

#include "engine/base/List.h"

struct SecretFlowerGrowth;

// The stems from one row of the picture book to the next: how high above the middle between the two rows each
// one turns, and in which of the two colours it is drawn. Those that cross each other can be told apart.
struct PictureBookBranch {
    Ref<SecretFlowerGrowth> from;
    float height = 0;
    int color = 1;
};
List<PictureBookBranch> layBranches(const List<Ref<SecretFlowerGrowth>>& forms);
