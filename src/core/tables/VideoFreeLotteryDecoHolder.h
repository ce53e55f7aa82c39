#pragma once

#include "core/tables/BaseHolder.h"

// What the lottery paid by videos can yield.
struct VideoFreeLotteryDeco {
    int id = 0;
    bool enabled = false;
    int deco_type = 0;           // DecoType
    int odds = 0;                // against the sum of all rows that have decos
    int normal_rarity_rate = 0;  // percent; otherwise the deco is rare
    int two_deco_rate = 0;       // percent
    List<int> extra_decos;       // come in addition to the rare ones
};

class VideoFreeLotteryDecoHolder : public BaseHolder<VideoFreeLotteryDecoHolder, VideoFreeLotteryDeco> {
public:
    List<int> GetExtraDecosIds() const;

private:
    void AfterLoadProcess() override;
};
