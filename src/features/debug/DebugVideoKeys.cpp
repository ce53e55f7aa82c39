#include "features/debug/DebugVideoKeys.h"

#include "core/services/RewardedVideos.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"

COMPONENT(DebugVideoKeys, Component)
HANDLERS(DebugVideoKeys, Toggle)

namespace {

struct NoVideos : RewardedVideos {
    bool AreRewardVideosAvailable() const override { return false; }
};
Ref<RewardedVideos> real;  // the replaced service, while NoVideos stands in for it

}  // namespace

void DebugVideoKeys::Toggle() {
    service<RewardedVideos>();  // makes sure that provided<RewardedVideos> is set
    Ref<RewardedVideos> next = real ? real : make<NoVideos>();
    real = real ? nullptr : provided<RewardedVideos>;
    provided<RewardedVideos> = next;
    logInfo(std::string("Videos for rewards: ") + (real ? "none" : "there are some"));
}
void DebugVideoKeys::OnDestroyed() {
    if (real) Toggle();
}
