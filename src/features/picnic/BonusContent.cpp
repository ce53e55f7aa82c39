#include "features/picnic/BonusContent.h"

#include "core/UserDataManager.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/dresses/UiDressupItemIcon.h"
#include "features/shop/ListedLotteryDeco.h"

COMPONENT(BonusContent, Component)
FIELDS(BonusContent, decoTemplate, dressTemplate)

void BonusContent::Init(int point, bool isDeco) {
    const PicnicEventType& picnic = *UserDataManager::GetPicnicEventType();
    if (!isDeco)
        for (int dress : PicnicEventType::IdsWith(picnic.bonus_point_dresses, point)) AddDress(dress);
    else
        for (int id : PicnicEventType::IdsWith(picnic.bonus_point_decos, point))
            if (Ref<Deco> deco = DecoHolder::INSTANCE->FindById(id))
                instantiate(decoTemplate, Handle<Object>(object))->Init(deco);
}

void BonusContent::AddDress(int id) {
    if (!CharaDressHolder::INSTANCE->FindById(id)) return;
    auto dress = instantiate(dressTemplate, Handle<Object>(object));
    dress->Init(id, false);
    dress->SetCheckVisible(UserDataManager::HasCharaDress(id));
}
