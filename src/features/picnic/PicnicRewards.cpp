#include "features/picnic/PicnicRewards.h"

#include "core/records/PicnicEntity.h"
#include "core/services/CardDisplay.h"
#include "features/picnic/UiPicnicGetRewardPopup.h"
#include "features/story/StoryPopups.h"
#include "features/story/UiCharaTalkPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

namespace {

Routine announce(List<PicnicGain> gains) {
    auto popup = PopupManager::Instance()->CreatePopup<UiPicnicGetRewardPopup>(true);
    popup->Init(gains);
    co_await until([popup] { return !popup; });
}

// Icons fly in this order, those of other types last.
int placeInFlight(MoveIconType type) {
    using enum MoveIconType;
    static const List<MoveIconType> order{Jewel, Coin, Xp, Deco, Item};
    int place = order.indexOf(type);
    return place < 0 ? order.size() : place;
}
List<MoveIconData> iconsOf(const List<PicnicGain>& gains) {
    List<MoveIconData> icons;
    for (const PicnicGain& gain : gains)
        icons.add(PresentRewards::CreateMoveIconData(gain.given.presentType, gain.given.presentCode,
                                                     gain.given.presentAmount, false));
    icons.sort([](const MoveIconData& a, const MoveIconData& b) {
        return placeInFlight(a.type) < placeInFlight(b.type);
    });
    return icons;
}

}  // namespace

Routine showPicnicRewards(List<PicnicGain> gains, List<Ref<PicnicBox>> boxes) {
    List<PicnicGain> others;
    for (const PicnicGain& gain : gains) {
        if (gain.reward->presentType != PresentType::CHARA_TALK) {
            others.add(gain);
            continue;
        }
        co_await announce({gain});
        auto talk = StoryPopups::CreateTalkOfStory(gain.reward->presentCode, BGM_TRACK::SUB);
        co_await until([talk] { return !talk; });
    }
    if (!others.size()) co_return;
    co_await announce(others);
    if (boxes)
        for (const Ref<PicnicBox>& box : boxes)
            if (box->boxItems && box->boxItems.size())
                PresentRewards::AddRewardsIncrementQuestAndShowPresentAnimation(box->boxId, box->boxItems);
    for (const PicnicGain& gain : others)
        if (gain.given.presentType == PresentType::CARD)
            service<CardDisplay>().ShowCard(gain.given.presentCode, {});
    co_await PresentRewards::AllSeen();
    MoveIconLayer::Instance()->MoveIcon(iconsOf(others));
}
