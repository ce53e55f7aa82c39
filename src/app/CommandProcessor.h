#pragma once

#include "engine/base/Func.h"
#include "engine/base/List.h"
#include "engine/scene/Component.h"

// Runs a sequence of steps, each something to do once and a test that says when it is over. The next step
// begins in the very frame in which the test holds, so a run of steps without tests happens at once. Init
// drops what is left of the sequence.
class CommandProcessor : public Component {
public:
    using Action = Func<void()>;
    using Condition = Func<bool()>;

    void Init();
    void EnqueueCommand(Action command, Condition isFinished = nullptr);  // without a test it is over at once
    // Each command is a step of its own, with the same test.
    void EnqueueCommands(const List<Action>& commands, Condition isFinished = nullptr);

    void OnUpdate() override;

private:
    struct State {
        Action command;
        Condition isFinished;
    };
    void ExecuteFirst();

    List<State> queue;
    bool executed = false;  // the first command has run, and its test is awaited
    int generation = 0;     // grows with each Init, which a command or a test may call
};
