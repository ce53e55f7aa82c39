#include "ui/rewards/MoveIconType.h"

#include "engine/base/Fields.h"

NAMES(MoveIconType, Invalid, Coin, Jewel, Xp, Item, Deco, Heart, Card, Quest, ProfileIcon, Picnic,
      SubscriptionPoint, CharaDress, RecyclePoint, ProdEventPoint)

MoveIconType PresentToMoveIconType::Convert(PresentType type) {
    switch (type) {
        case PresentType::JEWEL_FREE:
        case PresentType::JEWEL_PAID: return MoveIconType::Jewel;
        case PresentType::COIN: return MoveIconType::Coin;
        case PresentType::XP: return MoveIconType::Xp;
        case PresentType::MILE: return MoveIconType::SubscriptionPoint;
        case PresentType::RECYCLE_POINT: return MoveIconType::RecyclePoint;
        case PresentType::ITEM: return MoveIconType::Item;
        case PresentType::DECO: return MoveIconType::Deco;
        case PresentType::CARD: return MoveIconType::Card;
        case PresentType::PROFILE_ICON: return MoveIconType::ProfileIcon;
        case PresentType::DRESS_UP: return MoveIconType::CharaDress;
        case PresentType::PRESENT_BOX:
        case PresentType::CHARA_TALK:
        case PresentType::NONE: break;
    }
    return MoveIconType::Invalid;
}
