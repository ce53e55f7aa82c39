#include "features/shop/PicnicMark.h"

#include "core/UserDataManager.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "engine/base/Fields.h"

COMPONENT(PicnicMark, Component)
FIELDS(PicnicMark, mark)

void PicnicMark::Watch(const List<int>& decos) {
    decoIds = decos;
    Refresh();
}

void PicnicMark::Refresh() {
    Ref<PicnicEventType> picnic = decoIds.size() && UserDataManager::IsPicnicEnabled()
                                      ? UserDataManager::GetPicnicEventType()
                                      : nullptr;
    mark->show(picnic && decoIds.find([&](int id) { return picnic->IsBonusDecoId(id); }));
}

Routine PicnicMark::KeepUpToDate() {
    for (;; co_await seconds(1)) Refresh();
}
