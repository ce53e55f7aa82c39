#pragma once

#include <string>

#include "core/tables/BaseHolder.h"

// A deco that the lottery can draw.
struct Lottery {
    int id = 0;
    bool enabled = false;
    int deco_id = 0;
    bool pickup = false;
    std::string show_as_new_until;  // Unix seconds

    std::int64_t GetShowAsNewUntilByLongValue() const;
    bool IsNew(std::int64_t now) const { return now < GetShowAsNewUntilByLongValue() * 1000; }
};

class LotteryHolder : public BaseHolder<LotteryHolder, Lottery> {
public:
    Ref<Lottery> FindByDecoId(int decoId) const { return decos.get(decoId); }
    List<Ref<Lottery>> GetUnobtainedLotteryDecosList() const;  // that the player never had

private:
    void AfterLoadProcess() override;
    Map<int, Ref<Lottery>> decos;
};
