#pragma once

#include <map>
#include <string>

#include "engine/base/Map.h"
#include "engine/scene/Component.h"

// What a player had, as far as the game knew, written down in case the game is killed.
struct Testimony {
    std::int64_t time = 0;
    int userId = 0;
    Map<std::string, int> least, most;      // of each count since everything was confirmed
    Map<std::string, std::string> members;  // of the state, as JSON, while everything is confirmed
};

// Sees to it that nothing confirmed is lost or doubled, whoever was killed in between: it writes down what
// the player has, and each login that shows something else gets a line in the log. It works where the
// environment names its file: WITNESS=/tmp/witness.json. Time goes on from what is written there.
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
    const void* login = nullptr;  // the core values that came with it
    int isIn = 0;                 // 2 since the first login
    double lastNews = 0;
    bool isCutOff = false;  // a call was given up: what is shown may never have been saved
};
