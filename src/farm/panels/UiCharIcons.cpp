#include "farm/panels/UiCharIcons.h"

#include "core/tables/CharaLinkTypeHolder.h"
#include "engine/base/Fields.h"
#include "ui/motion/UiBouncer.h"

COMPONENT(UiCharIcons, Component)
FIELDS(UiCharIcons, charIcons)

int UiCharIcons::GetVisibleIcons(const List<int>& charaLinkTypeIds) {
    int flags = 0;
    for (int id : charaLinkTypeIds)
        if (auto link = CharaLinkTypeHolder::INSTANCE->FindById(id))
            for (int charaId : link->GetLinkMainCharaIds()) flags |= 1 << (charaId - 1);
    return flags;
}
void UiCharIcons::Init(int charFlags) {
    for (int i = 0; i < charIcons.size(); ++i) charIcons[i]->show(charFlags >> i & 1);
    for (const auto& head : object.all<UiBouncer>()) head->StartBouncing(UiBouncer::BounceType::INTERMITTANT);
}
