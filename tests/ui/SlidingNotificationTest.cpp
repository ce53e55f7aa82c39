#include "UiStage.h"
#include "engine/draw/Text.h"
#include "ui/popups/SlidingNotificationManager.h"
#include "ui/popups/UiSlidingNotification.h"

class SlidingNotificationTest : public UiStage {
protected:
    // The banners that can be seen, by their slots.
    static std::string Seen() {
        std::string seen;
        for (auto& each : SlidingNotificationManager::Instance->object.children())
            if (each->shown()) seen += each->get<UiSlidingNotification>()->txtTitle->text;
        return seen;
    }
};

TEST_F(SlidingNotificationTest, BannersStartOneAfterTheOtherAndWaitForAFreeSlot) {
    for (const char* title : {"1", "2", "3", "4", "5"})
        SlidingNotificationManager::Instance->ShowNotification(title, "");
    struct Moment {
        float seconds;
        const char* seen;
    };
    float now = 0;
    for (Moment each : {Moment{0.1f, "1"},
                        {0.6f, "12"},
                        {1.1f, "123"},
                        {4.5f, "123"},
                        {4.8f, "423"},
                        {5.3f, "453"},
                        {6.f, "45"},
                        {10.2f, ""}}) {
        Engine::run(each.seconds - now);
        now = each.seconds;
        EXPECT_EQ(Seen(), each.seen) << "after " << now << " s";
    }
}
