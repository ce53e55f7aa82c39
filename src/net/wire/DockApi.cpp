#include "net/wire/DockApi.h"

#include "engine/base/Fields.h"

FIELDS(DockRes, session, dockData)
FIELDS(ShipRes, session, ship)
FIELDS(DockShipAddReq, userId, updatedStatus, index)
FIELDS(DockBuildStartReq, userId, updatedStatus, buildStartTime)
FIELDS(DockBuildShortenReq, userId, updatedStatus, buildShortenTime)
FIELDS(DockBuildCompleteReq, userId, buildCompleteTime)
FIELDS(DockLoadReq, userId, updatedStatus, itemIndex, shipIndex, method)
FIELDS(DockHelpLoadReq, userId, updatedStatus, itemIndex, shipIndex, method, targetUserId, updatedAt)
FIELDS(DockHelpRequestReq, userId, itemIndex, shipIndex)
FIELDS(DockHelpDeliverReq, userId, updatedStatus, itemIndex, shipIndex, method, targetUserId)
FIELDS(DockHelpRewardReq, userId, itemIndex, shipIndex)
FIELDS(DockReceiveReq, userId, updatedStatus, receiveTime, shipIndex)
FIELDS(DockReceiveRes, session, rewardBoxItems, ship)
FIELDS(DockShortenReq, userId, updatedStatus, shipIndex, shortenTime)
