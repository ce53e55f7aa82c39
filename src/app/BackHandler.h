#pragma once

#include "core/SingletonComponent.h"

class BackListener;

// Gives the back key to the listener that was enabled last: the topmost popup, or the screen. Those that
// cover all come first.
class BackHandler : public SingletonComponent<BackHandler> {
public:
    bool ignoreBackButton = false;  // while a story plays, say

    void RegisterListener(Handle<BackListener> listener);
    void UnregisterListener(Handle<BackListener> listener);
    void NoteLeaving();  // of something that a hurried second press is still meant for: pages don't hear it

    void OnUpdate() override;

private:
    static bool IsBackKeyPressed();
    List<Handle<BackListener>> listeners;
    double lastLeft = -1;  // when something has gone, or was pressed for in vain
};
