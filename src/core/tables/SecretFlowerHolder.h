#pragma once

#include "core/tables/BaseHolder.h"

// A form that a secret flower can have, from the seed to the blossom.
struct SecretFlower {
    enum Grade { SEED = 1, SPROUT, BUD, FLOWER };
    int id = 0;
    int grade = 0;
    int seed_item_id = 0;  // for a seed: the item that is sown
    bool is_final_form = false;
    int deco_id = 0;           // what its harvest yields
    bool list_target = false;  // in the picture book even before it was grown

    bool IsSeed() const { return grade == SEED; }
    bool IsBud() const { return grade == BUD; }
};

class SecretFlowerHolder : public BaseHolder<SecretFlowerHolder, SecretFlower> {
public:
    Ref<SecretFlower> FindBySeedId(int seedItemId) const { return seeds.get(seedItemId); }

private:
    void AfterLoadProcess() override;
    Map<int, Ref<SecretFlower>> seeds;
};
