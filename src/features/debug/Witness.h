#pragma once

#include <map>
#include <string>

#include "engine/base/Map.h"
#include "engine/scene/Component.h"

// What a player had, as far as the game knew, written down in case the game is killed.
struct Testimony {
    std::int64_t time = 0;
    int userId = 0;
    Map<std::string, int> least, most;  // range of each count since the server last confirmed everything
    // The state's members as JSON; empty while something is unconfirmed.
    Map<std::string, std::string> members;
};

// Checks that killing the game or the server loses or doubles nothing that was confirmed: it writes down what
// the player has, and logs what is different at the next login. It runs if the environment names its file,
// such as WITNESS=/tmp/witness.json. With --fast, the device's time goes on from the one in that file.
class Witness : public Component {
public:
    static std::string File();

    void OnCreated() override;
    void OnUpdate() override;

private:
    void Compare() const;
    void Confirm();
    void Widen(const std::map<std::string, int>& now);
    void Write();

    Testimony seen;
    std::map<std::string, int> counts;
    const void* login = nullptr;  // address of the core data that the last login brought; only compared
    int statesSeen = 0;           // the first is what a new game holds before its login
    double lastNews = 0;
    bool isCutOff = false;  // a call was given up: what is shown may never have been saved
};
