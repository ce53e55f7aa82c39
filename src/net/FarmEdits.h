#pragma once

#include <string>

#include "net/ApiCall.h"

class NetworkManager;
struct FarmAction;
struct UpdateFarmReq;

// The player's edits of the farm, from the touch to the server's answer. They leave in batches, and in their
// order. None is done twice, and none is lost with the line or the server:
//
//   waiting     For a second others join it, or until another call goes out.
//   under way   Its batch is in the queue. An answer ends the story: the edit is done, or refused. Only when
//               the server fails, which takes the whole batch back, or another device has entered the
//               farm since, do its edits become late ones.
//   unanswered  The batch has left, but no answer came: nobody knows whether the server has done it. It goes
//               out again before anything else, word for word and in the session of then; a server that has
//               done it only repeats its answer.
//   late        It has not left, or was taken back, and its session is over. Other calls were lost with that,
//               perhaps the sale that paid for it. So it leaves in the next session marked as late: the
//               server refuses what coins and items at hand don't cover, instead of buying it for jewels.
//
// Behind unanswered and late ones comes a login, which shows the farm as the server has it. So it is no error
// if the server refuses some. If it fails at them, they are given up: they mustn't keep the player out.
//
// The device keeps them once the game was out of sight, where the system may end it, or is back at its title.
// A crash before that loses what has no answer yet. They stay with their farm: when the player comes back to
// it, they go on.
//
// On a full disk the device can't note that kept ones have left, and a restored copy of it doesn't know. Then
// they leave once more at the next start. But each has a name, and the server does none twice.
class FarmEdits {
public:
    explicit FarmEdits(const Handle<NetworkManager>& through);
    void Open();  // for a new session of the player's farm, with those that the device has kept

    int Add(const char* type, const std::string& request);  // how many wait now
    bool AreReady() const;                                  // some wait, and have a session
    Ref<ApiCall> MakeBatchOfWaiting();
    Ref<ApiCall> MakeRepetition();  // of the unanswered ones; null if there are none
    Ref<ApiCall> BeginSession();    // a batch of the late ones; null if there are none
    void EndSession() { hasSession = false; }
    void Forget();

    void KeepUntilAnswered();  // on the device
    void Keep();               // as they are now, if they are to be kept

private:
    void TakeBack();
    Ref<ApiCall> MakeBatch(const UpdateFarmReq& request) const;

    Handle<NetworkManager> network;
    std::string key;  // under which the device keeps them
    int userId = 0;   // whose farm it is
    std::int64_t run;
    int made = 0;  // in this run
    List<Ref<FarmAction>> waiting;
    List<Ref<ApiCall>> batches;  // under way or unanswered
    bool hasSession = false;
    bool areKept = false;
};
