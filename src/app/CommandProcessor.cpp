#include "app/CommandProcessor.h"

#include "engine/base/Fields.h"

COMPONENT(CommandProcessor, Component)

void CommandProcessor::Init() {
    queue = {};
    executed = false;
    ++generation;
}

void CommandProcessor::EnqueueCommand(Action command, Condition isFinished) {
    queue.add({command, isFinished});
}

void CommandProcessor::EnqueueCommands(const List<Action>& commands, Condition isFinished) {
    for (const Action& command : commands) EnqueueCommand(command, isFinished);
}

void CommandProcessor::ExecuteFirst() {
    executed = true;
    Action command = queue[0].command;  // a copy, since the command may call Init, which empties the queue
    command();
}

void CommandProcessor::OnUpdate() {
    if (!queue.size()) return;
    int current = generation;
    if (!executed) ExecuteFirst();
    while (current == generation && queue.size()) {
        Condition isFinished = queue[0].isFinished;
        if (isFinished && !isFinished()) return;
        if (current != generation) return;
        queue.removeAt(0);
        executed = false;
        if (queue.size()) ExecuteFirst();
    }
}
