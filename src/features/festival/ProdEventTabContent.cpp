#include "features/festival/ProdEventTabContent.h"

#include "engine/base/Fields.h"
#include "features/festival/ProdEventPopup.h"

COMPONENT(ProdEventTabContent, Component)

void ProdEventTabContent::Init(std::int64_t, const Handle<ProdEventPopup>& popup) { parentPopup = popup; }
void ProdEventTabContent::Show() { object.show(); }
void ProdEventTabContent::Hide() { object.hide(); }
