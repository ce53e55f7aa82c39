#include "core/records/InboxEntity.h"

#include "engine/base/Fields.h"

FIELDS(Inbox, deliveredAt, endTime, id, message, presentCode, presentCount, presentType, receivedAt,
       startTime, type)
FIELDS(InboxEntity, inboxes, responsItemsCount)
FIELDS(InboxHistoryEntity, histories)
FIELDS(InboxBox, boxId, boxItems)
FIELDS(InboxBoxList, boxList)
