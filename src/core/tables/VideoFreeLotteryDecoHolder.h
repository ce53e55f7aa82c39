#pragma once

#include "core/tables/BaseHolder.h"

// What the lottery paid by videos can yield.
struct VideoFreeLotteryDeco {
    int id = 0;
    bool enabled = false;
    int deco_type = 0;
    int odds = 0;
    int normal_rarity_rate = 0;
    int two_deco_rate = 0;
    List<int> extra_decos;
};

class VideoFreeLotteryDecoHolder : public BaseHolder<VideoFreeLotteryDecoHolder, VideoFreeLotteryDeco> {
public:
    List<int> GetExtraDecosIds() const;

private:
    void AfterLoadProcess() override;
};
