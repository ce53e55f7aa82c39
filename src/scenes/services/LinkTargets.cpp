#include "scenes/services/LinkTargets.h"

#include "scenes/NoticePage.h"

void LinkTargets::ShowNoticePopup() { NoticePage::Open(); }
