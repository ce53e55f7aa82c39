#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

// Runs the routines that must outlive the scene that started them.
class RoutineRunner : public Component {
public:
    static Handle<RoutineRunner> Instance();
    static Routine StartStaticRoutine(Routine routine);

    void OnDisabled() override;

private:
    static Handle<RoutineRunner> instance;
};

// How a routine tells the one that waits for it whether it succeeded.
struct RoutineResult {
    bool value = false;
};
