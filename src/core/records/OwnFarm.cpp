#include "core/records/OwnFarm.h"

#include "core/CryptoUtil.h"
#include "engine/base/Fields.h"

FIELDS(OwnFarm, userId, uuid, isNew, hasBegunTutorial, untoldFruitBar, secretFlowerGardenUnLock,
       noticeLastAccessed, noticeLastModified, enabledSubscriptions)

std::string OwnFarm::KeyOfEdits() const { return "farmactions " + CryptoUtil::CreateMD5(uuid); }
