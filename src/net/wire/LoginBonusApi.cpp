/*
 * Names the fields of the login bonus requests and responses for FIELDS, and turns the id in a
 * draw's response into the row of the bonus table.
 */
#include "net/wire/LoginBonusApi.h"

#include "core/tables/RandomLoginBonusHolder.h"
#include "engine/base/Fields.h"

FIELDS(LoginBonusShowReq, ids, userId)
FIELDS(LoginBonusShowRes, session, loginBonusData)
FIELDS(ReceiveLoginBonusReq, count, id, receivedAt, updatedStatus, userId)
FIELDS(ReceiveLoginBonusRes, session, rewardBoxItems)
FIELDS(RandomLoginBonusInbox, id, valid)
FIELDS(RandomLoginBonusReceiveReq, givenAt, userId)
FIELDS(RandomLoginBonusAddReq, randomLoginBonusLogID, userId, givenAt)
FIELDS(RandomLoginBonusAddRes, session, rewardBoxItems, randomLoginBonusInbox)
FIELDS(RandomLoginBonusReceiveRes, session, rewardBoxItems, randomLoginBonusInbox, randomLoginBonusId,
       randomLoginBonusLogID)

Ref<RandomLoginBonus> RandomLoginBonusReceiveRes::GetReceivedRandomLoginBonus() const {
    // Only the id is in the response, so the holder's INSTANCE has to be set before this call.
    return RandomLoginBonusHolder::INSTANCE->FindById(randomLoginBonusId);
}
