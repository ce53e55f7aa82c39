#pragma once

#include "core/GameData.h"
#include "net/NetworkManager.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/Attribution.h"

// What the files of this folder share.

inline GameData& own() { return *GameData::INSTANCE; }

// Most operations of NetworkManager take a line. It says what the `answer` changes in the player's state, if
// anything, before whoever asked goes on:
//
//   REPORTS(CancelQuest, replace(request.questId, answer))           what the player has done: a `request`
//   FETCHES(GetCardList, own().cardList->ownCards = answer.ownCards)  what the server has now
#define REPORTS(name, ...)                                                                                \
    ServerReply NetworkManager::name(const name##Req& request) {                                          \
        return Ask(Api::name, request __VA_OPT__(, [=]([[maybe_unused]] auto& answer) { __VA_ARGS__; })); \
    }
#define FETCHES(name, ...)                                                         \
    ServerReply NetworkManager::name() {                                           \
        return Ask(Api::name, {} __VA_OPT__(, [](auto& answer) { __VA_ARGS__; })); \
    }
