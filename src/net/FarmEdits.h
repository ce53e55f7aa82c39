#pragma once

#include <string>

#include "net/ApiCall.h"

class NetworkManager;
struct FarmAction;
struct UpdateFarmReq;

// The player's edits of the farm, from the touch to the server's answer. They leave in batches. Each is done
// once, and in its order, whatever happens to the line, the server or the game:
//
//   waiting     For a second others join it, or until another call goes out.
//   under way   Its batch is in the queue. An answer ends the story: the edit is done, or refused.
//   unanswered  The batch has left, but no answer came: nobody knows whether the server has done it. It goes
//               out again before anything else, word for word and in the session of then; a server that has
//               done it only repeats its answer.
//   late        It has not left, and its session is over. Other calls were lost with that, perhaps the sale
//               that paid for it. So it leaves in the next session marked as late: the server refuses what
//               coins and items at hand don't cover, instead of buying it for jewels.
//
// Behind unanswered and late ones comes a login, which shows the farm as the server has it. So it is no error
// if the server refuses some. Once the game was out of sight, where the system may end it, the device keeps
// all of them for its next start.
class FarmEdits {
public:
    explicit FarmEdits(const Handle<NetworkManager>& through);  // with those that the device has kept

    int Add(const char* type, const std::string& request);  // how many wait now
    bool AreReady();                                        // some wait, and have a session
    Ref<ApiCall> Leave();                                   // one call for all that wait
    Ref<ApiCall> Repeat();                                  // the unanswered ones; null if there are none
    Ref<ApiCall> LeaveLate();  // into the session that has just begun; null if none are late
    void EndSession() { hasSession = false; }
    void Forget();

    void KeepFromNowOn();  // on the device, until all are answered
    void Keep();           // as they are now

private:
    void TakeBack();
    Ref<ApiCall> MakeBatch(const UpdateFarmReq& request) const;

    Handle<NetworkManager> network;
    int userId = 0;  // whose farm it is
    List<Ref<FarmAction>> waiting;
    List<Ref<ApiCall>> batches;  // under way or unanswered
    bool hasSession = false;
    bool areKept = false;
};
