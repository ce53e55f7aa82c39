#include "core/tables/VideoFreeLotteryDecoHolder.h"

#include "engine/base/Fields.h"

FIELDS(VideoFreeLotteryDeco, id, enabled, deco_type, odds, normal_rarity_rate, two_deco_rate, extra_decos)
FIELDS(VideoFreeLotteryDecoHolder, rows)

List<int> VideoFreeLotteryDecoHolder::GetExtraDecosIds() const {
    List<int> decoIds;
    for (const Ref<VideoFreeLotteryDeco>& row : rows)
        for (int decoId : row->extra_decos) decoIds.add(decoId);
    return decoIds;
}

void VideoFreeLotteryDecoHolder::AfterLoadProcess() {
    KeepRows([](const VideoFreeLotteryDeco& row) { return row.enabled; });
    SortRows(&VideoFreeLotteryDeco::id);
    IndexById();
}
