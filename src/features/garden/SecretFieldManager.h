#pragma once

#include "core/records/SecretGardenData.h"
#include "core/userdata/PlayerGarden.h"
#include "net/ServerReply.h"

// The client's side of the secret garden: requests and notifications, besides the rules in PlayerGarden,
// which the server shares. Callers take the costs and add the gains before they make a request, since its
// digest must tell what the player has afterwards. Answers replace the records of the flowerbeds: keep their
// indexes, not the records.
class SecretFieldManager : public PlayerGarden {
public:
    static bool ShouldInitSecretField();  // whether the player enters the garden for the first time
    static ServerReply InitSecretField();
    static ServerReply SowSeed(int bedIndex, int seedItemId, Fertiliser fertiliser);
    static ServerReply TalkTo(int bedIndex);
    static ServerReply TakeCare(int bedIndex);
    static ServerReply ShortenTimeByVideo(int bedIndex);
    static ServerReply StepUp(int bedIndex);
    static ServerReply ReceiveSecretFieldDeco(int bedIndex, int harvestedDecoId);
    static ServerReply ReceivePictureBookItemReward(int secretFlowerId);
    static ServerReply ReceivePictureBookSeriesCompleteReward(int seriesId);

    // Notifications for when a flower can be cared for again, and when it grows.
    static void RefreshSecretFieldsLocalNotifications();
    static void RefreshSecretFieldLocalNotifications(int bedIndex);
};
