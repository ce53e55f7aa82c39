#pragma once

#include "engine/base/List.h"
#include "net/wire/ApiResponse.h"

struct FarmAction;

// Edits of the farm that the server may not have yet, as the device keeps them while the game is out of
// sight.
struct KeptFarmActions {
    int userId = 0;                    // whose farm it is
    List<Ref<FarmAction>> unanswered;  // sent, and nobody knows whether the server has done them
    Ref<Session> session;              // in which they were
    List<Ref<FarmAction>> unsent;

    static KeptFarmActions Load();  // without any if there are none
    void Save() const;              // in place of those before; on the disk when it returns
};
