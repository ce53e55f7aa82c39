#pragma once

#include "core/records/SecretGardenData.h"
#include "core/userdata/PlayerGarden.h"
#include "net/ServerReply.h"

// The secret garden's requests and notifications, beside the rules that the server knows, too. Whoever asks
// has taken the costs and added the gains before, so that the digest tells what the player has afterwards.
// Every answer brings new records of the flowerbeds: keep their indexes, not their records.
class SecretFieldManager : public PlayerGarden {
public:
    static bool ShouldInitSecretField();  // nobody has been in the garden yet
    static ServerReply InitSecretField();
    static ServerReply SowSeed(int bedIndex, int seedItemId, Fertiliser fertiliser);
    static ServerReply TalkTo(int bedIndex);
    static ServerReply TakeCare(int bedIndex);
    static ServerReply ShortenTimeByVideo(int bedIndex);
    static ServerReply StepUp(int bedIndex);
    static ServerReply ReceiveSecretFieldDeco(int bedIndex, int harvestedDecoId);
    static ServerReply ReceivePictureBookItemReward(int secretFlowerId);
    static ServerReply ReceivePictureBookSeriesCompleteReward(int seriesId);

    // When a bed can be cared for again, and when its flower grows.
    static void RefreshSecretFieldsLocalNotifications();
    static void RefreshSecretFieldLocalNotifications(int bedIndex);
};
