#pragma once

// What the tutorial has new players do, without the server, and what it brings them.
struct TutorialGains {
    static constexpr int BARN = 1030100, FRUIT_BAR = 1040200;  // decos
    static constexpr int STRAWBERRY = 10101, MILK = 30101, JUICE = 40101;
    static constexpr int COWS = 2;  // to milk; strawberries grow on all fields

    // Does all that work at once, by the same rules. The fruit bar has to stand already.
    static void Give();
};
