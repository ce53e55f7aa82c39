#include <random>

#include "NetworkTest.h"
#include "engine/base/Json.h"
#include "engine/scene/Templates.h"
#include "engine/system/Device.h"
#include "net/wire/FarmApi.h"

// Every tenth answer is lost, far too late, cut short or garbled. Now and then the server is restarted, and
// the phone ends the game in the background. Whenever the game gives up, the player begins again at the
// title. In the end, the server has done each edit of the farm once, in its order.
TEST_F(NetworkTest, NoEditIsLostOrDoneTwiceOnATerribleLine) {
    std::mt19937 random(4);
    auto oneIn = [&](int chances) { return random() % chances == 0; };
    server->rule = [&](const std::string&, const std::string&) {
        TestAnswer answer{.seconds = float(random() % 10) / 10};
        if (!oneIn(10)) return answer;
        switch (random() % 4) {
            case 0: answer.isLost = true; break;
            case 1: answer.seconds = 100; break;
            case 2: answer.isCut = true; break;
            case 3: answer.isGarbled = true; break;
        }
        return answer;
    };
    auto beginAnew = [&] {
        popup = "";
        network->Reset();
        network->SessionAndAssetDownload();
    };
    beginAnew();
    auto restart = [&] {
        onPause.raise(true);
        Run(float(random() % 3) / 20);
        destroyNow(network->object);
        network = newObject("network")->add<NetworkManager>();
        beginAnew();
    };
    int edits = 0, heardOf = 0, errors = 0;
    NetworkCallback count{{network, [&] { ++heardOf; }}, {network, [&](int, int) { ++heardOf; }}};
    int asked = 0;
    for (int step = 0; step < 3030 || network->GetQueueCount() || !popup.empty(); ++step) {
        if (!popup.empty()) {
            beginAnew();
            ++errors;
        }
        if (step < 3000 && oneIn(3)) {
            MoveDecoReq request;
            request.currentX = ++edits;
            network->MoveDeco(request);
        }
        if (step < 3000 && oneIn(10)) {
            network->GetCoreData().Then(count);
            ++asked;
        }
        if (oneIn(150)) server->isDown = true;
        if (oneIn(50)) restart();
        if (oneIn(80) || step >= 3000) server->isDown = false;
        Run(0.3f);
    }
    EXPECT_GT(errors, 5);
    EXPECT_LE(heardOf, asked);
    ASSERT_EQ(int(server->farm.size()), edits);
    for (int i = 0; i < edits; ++i) EXPECT_EQ(fromJson<MoveDecoReq>(server->farm[i]).currentX, i + 1);
}
