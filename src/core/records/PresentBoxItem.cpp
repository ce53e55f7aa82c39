#include "core/records/PresentBoxItem.h"

#include "engine/base/Fields.h"

NAMES(PresentType, NONE, JEWEL_FREE, COIN, XP, JEWEL_PAID, MILE, RECYCLE_POINT, ITEM, DECO, CARD,
      PROFILE_ICON, DRESS_UP, PRESENT_BOX, CHARA_TALK)
FIELDS(PresentBoxItem, presentAmount, presentCode, presentType)
