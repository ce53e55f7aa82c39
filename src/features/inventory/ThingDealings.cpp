#include "features/inventory/ThingDealings.h"

#include "core/CountDirectory.h"
#include "features/mainscreen/MainPages.h"

void ThingDealings::ShowDecoDetailsPanel(const Handle<Object>&, int decoId, bool unobtained) {
    if (!unobtained && CountDirectory::CheckHaveEnoughDeco(decoId, 1)) MainPages::DeployDeco(decoId);
}
void ThingDealings::ShowItemSalePanel(const Handle<Object>&, int) {}
