#include "net/wire/SessionApi.h"

#include "engine/base/Fields.h"

FIELDS(FindFarmReq, question, userIds)
FIELDS(FindFarmRes, question, proofs)
FIELDS(CreateUserReq, platform, lang, appVersion)
FIELDS(CreateUserRes, session, userId, uuid)
FIELDS(CreateSessionReq, userId, uuid, appVersion)
FIELDS(GetAssetListReq, appVersion, userId, platform)
FIELDS(GetAssetListRes, session, assetList)
FIELDS(LoginReq, userId, appVersion, deviceDetail, lang, platform)
FIELDS(LoginRes, session, masterJson, gamedata)
FIELDS(SyncReq, userId, syncedAt)
FIELDS(SyncRes, session, syncData)
FIELDS(GetLinkListReq)
FIELDS(GetLinkListRes, session, noticeUrl)
