#include <cstdlib>

#include "Person.h"
#include "core/UserDataManager.h"

class LifeTest : public Person {};

// `LIFE=120 build/test/test_life` plays two hours, which takes some minutes. The diary tells how they were.
TEST_F(LifeTest, ThereIsAlwaysSomethingToDo) {
    const char* minutes = std::getenv("LIFE");
    Begin();
    PlayUntil(10, minutes ? std::atoi(minutes) : 15);
    EXPECT_GE(UserDataManager::GetLevel(), 4);
    EXPECT_LT(diary.LongestWait(), 5);
}
