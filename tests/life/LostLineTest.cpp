#include "Person.h"
#include "core/UserDataManager.h"
#include "engine/robot/Eye.h"
#include "net/services/ErrorPopup.h"

// A simulated player is busy on the farm while the connection is cut again and again, each time after a
// different number of calls. The player works on until the game notices, and then logs in again.
class LostLineTest : public Person {
protected:
    static constexpr int MANY = 12;  // the connection is cut after 0 to 11 calls
    struct LineIsCut {};

    void Run(float seconds) override {
        Person::Run(seconds);
        if (!isPlaying) return;
        Watch(seconds);
        if (service<ErrorPopup>().IsShown()) throw LineIsCut();
    }
    void CutLineAfter(int calls) {
        SetFaults(R"([{"status":504,"foreign":true,"times":-1,"after":)" + std::to_string(calls) + "}]");
    }
    // Keeps the least number of jewels since the server last answered everything: the
    // server may have stored any count since then.
    void Watch(float seconds) {
        constexpr float QUIET = 2;
        quiet = network->GetQueueCount() ? 0 : quiet + seconds;
        int jewels = UserDataManager::GetTotalJewel();
        least = quiet > QUIET ? jewels : std::min(least, jewels);
    }

    // So that everything that is bought later is paid with coins that were earned shortly before.
    void SpendAllCoins() {
        KillServer();
        SetState("coreData", "playerCoin", "0");
        StartServer();
        UserDataManager::UseCoin(UserDataManager::GetCoin());
    }

    void TapWhenReady(const std::string& path) {
        ASSERT_TRUE(WaitFor([&] {
            Handle<Object> there = findSeen(path);
            return there && tapObstacle(*there).empty();
        })) << path;
        Tap(path);
    }
    void ComeBack() {
        isPlaying = false;
        SetFaults("[]");
        TapWhenReady("Error/Ok");
        TapWhenReady("Hills");
        if (!cuts) TapWhenReady("UiYesNoPopup/Yes");  // may the pictures be downloaded?
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("BtnFarmEdit")); })) << listTree();
        popups = PopupManager::Instance();
        EXPECT_GE(UserDataManager::GetTotalJewel(), least) << "jewels were spent without asking the player";
        least = UserDataManager::GetTotalJewel();
        SpendAllCoins();
        while (TakeComplaint("failed with 504")) {}
        CutLineAfter(++cuts % MANY);
        isPlaying = true;
    }

    bool isPlaying = false;
    float quiet = 0;
    int least = 0, cuts = 0;
};

TEST_F(LostLineTest, CostsNoJewelsAndThePlayerCanAlwaysComeBack) {
    constexpr int MINUTES = 6;
    Begin(R"({"level": 12, "jewels": 200, "items": {"10101": 20, "30101": 10}})", Lang::EN);
    SpendAllCoins();
    least = UserDataManager::GetTotalJewel();
    isPlaying = true;
    CutLineAfter(0);
    for (bool isDone = false; !isDone && !HasFailure();) try {
            PlayUntil(MINUTES);
            isDone = true;
        } catch (const LineIsCut&) {
            ComeBack();
        }
    EXPECT_GE(cuts, MINUTES / 2);
}
