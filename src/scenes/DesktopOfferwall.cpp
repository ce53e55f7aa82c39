#include "scenes/DesktopOfferwall.h"

#include "engine/scene/Templates.h"
#include "scenes/Announcement.h"

void DesktopOfferwall::RequestContent(const std::string& placement) {
    ready.add(placement);
    onRequestSucceeded.raise(placement);
    onContentReady.raise(placement);
}

void DesktopOfferwall::ShowContent(const std::string& placement) {
    ready.remove(placement);
    instantiate(findTemplate("Announcement")->get<Announcement>())->Init(placement);
    onContentShown.raise(placement);
}
