#pragma once

#include <string>

#include "net/ApiCall.h"

class NetworkManager;
struct FarmAction;
struct UpdateFarmReq;

// The player's edits of the farm, from the touch to the server's answer. They are sent in batches, in their
// order. None is done twice, and none is lost when the connection or the server fails:
//
//   waiting     Others can join its batch for a second, or until another call is sent.
//   under way   Its batch is in the queue. Once it is answered, the edit is done or refused. It becomes a
//               late one only if the server fails, which undoes the whole batch, or if another device has
//               entered the farm meanwhile.
//   unanswered  Its batch was sent, but no answer came: the server may have done it or not. The batch is sent
//               again before anything else, unchanged and with the id and key of its old session. A server
//               that has done it only repeats its answer.
//   late        It wasn't sent, or the server undid it, and its session is over. Other calls were lost with
//               that session, perhaps the sale that paid for this edit. So the next session sends it marked
//               as late: the server refuses what coins and items at hand don't cover, instead of buying it
//               for jewels.
//
// Once unanswered and late edits were sent, a login follows, which shows the farm as the server has it. So it
// is no error if the server refuses some. If the server fails at them, they are dropped: they mustn't keep
// the player out.
//
// The edits are stored on the device as soon as the game is out of sight, where the system may end it, or
// back at its title. A crash before that loses those without an answer. They are stored for their farm, and
// sent when the player comes back to it.
//
// After a full disk, or on a restored copy of the device, edits may be stored that were sent already. Then
// the next start sends them again. But each has a run and a number (FarmAction in net/wire/FarmApi.h), and
// the server does none twice.
class FarmEdits {
public:
    explicit FarmEdits(const Handle<NetworkManager>& through);
    void Open();  // before each new session; loads the stored edits if the farm is another one

    int Add(const char* type, const std::string& request);  // returns how many wait now
    bool AreReady() const;  // some wait, and there is a session to send them in
    Ref<ApiCall> MakeBatchOfWaiting();
    Ref<ApiCall> MakeRepetition();  // the first unanswered batch once more; null if there is none
    Ref<ApiCall> BeginSession();    // a batch of the late ones; null if there are none
    void EndSession() { hasSession = false; }
    void Forget();

    void KeepUntilAnswered();  // stores them now, and each change until all are answered
    void Keep();               // updates what is stored; does nothing before KeepUntilAnswered

private:
    void TakeBack();
    Ref<ApiCall> MakeBatch(const UpdateFarmReq& request) const;

    Handle<NetworkManager> network;
    std::string key;   // under which the device keeps the edits
    int userId = 0;    // whose farm it is
    std::int64_t run;  // a random number, another one after each return to the title
    int made = 0;      // edits made since `run` was drawn
    List<Ref<FarmAction>> waiting;
    List<Ref<ApiCall>> batches;  // under way or unanswered
    bool hasSession = false;
    bool areKept = false;
};
