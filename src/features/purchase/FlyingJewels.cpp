// The jewels of a bought pack fly to where jewels are counted.

#include "core/services/JewelIcons.h"
#include "engine/system/AtStart.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

struct FlyingJewels : JewelIcons {
    void ThrowJewelIcon(int packId, int amount) override {
        if (auto layer = MoveIconLayer::Instance())
            layer->MoveIcon(
                {PresentRewards::CreateMoveIconData(PresentType::JEWEL_PAID, packId, amount, false)});
    }
};
static const AtStart atStart([] { provided<JewelIcons> = make<FlyingJewels>(); });
