#include "scenes/Announcement.h"

#include "app/services/Offerwall.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/popups/UiPopupOpening.h"

COMPONENT(Announcement, Component)
FIELDS(Announcement, body)
HANDLERS(Announcement, Close)

// Placements of a development build have a prefix, which their texts don't.
void Announcement::Init(const std::string& ofPlacement) {
    placement = ofPlacement;
    std::string name = placement.starts_with("Stg_") ? placement.substr(4) : placement;
    body->text = LocalizeHolder::INSTANCE->GetText("announcement_" + name);
}

void Announcement::Close() { UiPopupOpening::Close(object); }

// Not in Close, since the scene may end first: the input stays blocked until onContentDismissed is raised.
void Announcement::OnDestroyed() { service<Offerwall>().onContentDismissed.raise(placement); }
