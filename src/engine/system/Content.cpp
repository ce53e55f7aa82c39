#include "engine/system/Content.h"

#include "engine/base/Resources.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Pictures.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Templates.h"

void openContent(const std::string& folder, bool bundlesAreThere) {
    setResourceFolder(folder);
    Pictures::open(folder + "/pictures", bundlesAreThere);
    FontFile::openFolder(folder + "/fonts");
    openAnimations(folder + "/animations");
    loadAssets(folder + "/assets");
    loadTemplates(folder + "/templates");
}
