#include "features/inventory/UiArrangeMeter.h"

#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "ui/controls/UiGauge.h"
#include "ui/texts/UiTextCountTotal.h"

COMPONENT(UiArrangeMeter, Component)
FIELDS(UiArrangeMeter, txtArrangeTotal, arrangeOkDisplayParent, iconGlow, coverBelowNumbers)
HANDLERS(UiArrangeMeter, OnEventDecoRankUp, OnEventUiDecoCountChange)

void UiArrangeMeter::ShowDeco(int decoId) {
    Ref<DecoArrangeRank> next = UserDataManager::FindNextDecoRank(decoId);
    object.show(bool(next));
    if (next) Init({decoId, float(CountDirectory::GetUIDecoCount(decoId)), next->rank_unlock_deco_num});
}

void UiArrangeMeter::Init(const Data& its) {
    data = its;
    RefreshUi();
}
void UiArrangeMeter::SetCount(float count) {
    data.decoCount = count;
    RefreshUi();
}

void UiArrangeMeter::RefreshUi() {
    bool enough = int(data.decoCount) >= data.arrangeTotal;
    txtArrangeTotal->SetCountTotal(data.decoCount, data.arrangeTotal);
    txtArrangeTotal->object.show(!enough);
    txtArrangeTotal->gauge->gauge->cover = enough ? Color{0, 0, 0, 0} : coverBelowNumbers;
    arrangeOkDisplayParent->show(enough);
}
void UiArrangeMeter::SetGlowDisabled() {
    iconGlow->hide();
    txtArrangeTotal->gauge->SetGlowDisabled();
}

void UiArrangeMeter::OnEventDecoRankUp(int originDecoId, int) {
    if (originDecoId == data.originDecoId) ShowDeco(originDecoId);
}
void UiArrangeMeter::OnEventUiDecoCountChange(int decoId, int count) {
    if (decoId == data.originDecoId) SetCount(float(count));
}
