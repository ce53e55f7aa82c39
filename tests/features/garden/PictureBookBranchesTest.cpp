#include <gtest/gtest.h>

#include "core/tables/SecretFlowerGrowthHolder.h"
#include "features/garden/PictureBookBranches.h"

// The stems of a row of forms, each as "height:color". `next` has the forms that each one can grow into.
static std::string lay(const List<List<int>>& next) {
    List<Ref<SecretFlowerGrowth>> forms;
    for (const List<int>& each : next) forms.add(make<SecretFlowerGrowth>())->next_candidates = each;
    std::string text;
    for (const PictureBookBranch& branch : layBranches(forms))
        text += std::to_string(int(branch.height)) + ":" + std::to_string(branch.color) + " ";
    return text;
}

TEST(PictureBookBranches, StemsThatCrossDifferInHeightAndColor) {
    EXPECT_EQ(lay({{3, 4}, {5, 6}}), "14:1 14:1 ");
    EXPECT_EQ(lay({{3, 5}, {4, 7}, {6, 8}}), "36:0 11:1 -14:0 ");
    EXPECT_EQ(lay({{3, 5}, {4, 6}, {7, 8}}), "36:0 11:1 36:0 ");
    EXPECT_EQ(lay({{}, {3}}), "14:1 ") << "a fully grown form has no branches";
}
