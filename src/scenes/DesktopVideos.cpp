#include "scenes/DesktopVideos.h"

#include "engine/scene/Templates.h"
#include "scenes/DesktopVideo.h"

void DesktopVideos::Show(const std::string& placement) {
    instantiate(findTemplate("DesktopVideo")->get<DesktopVideo>())->Init(placement);
}
