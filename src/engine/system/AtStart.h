#pragma once

// What an upper folder wants done once the content is open and before the first scene runs:
//   static const AtStart startup(&Startup::Init);
class AtStart {
public:
    explicit AtStart(void (*run)());
    static void runAll();
};
