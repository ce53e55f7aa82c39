#pragma once

// The work that new players do in the tutorial, which runs without the server.
struct TutorialGains {
    static constexpr int BARN = 1030100, FRUIT_BAR = 1040200;  // decos
    static constexpr int STRAWBERRY = 10101, MILK = 30101, JUICE = 40101;
    static constexpr int COWS = 2;  // cows that are milked; strawberries are harvested on all fields

    // Gives the player what this work brings and takes what it uses up. The fruit bar must have been built.
    static void Give();
};
