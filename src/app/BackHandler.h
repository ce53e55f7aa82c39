#pragma once

#include "core/SingletonComponent.h"

class BackListener;

// Gives the back key to the listener that was enabled last: the topmost popup, or the screen. Those with
// `coversAll` come first.
class BackHandler : public SingletonComponent<BackHandler> {
public:
    bool ignoreBackButton = false;  // true during the tutorial, for example

    void RegisterListener(Handle<BackListener> listener);
    void UnregisterListener(Handle<BackListener> listener);
    // Call it when something has closed: pages ignore the key for a moment, since the second of two quick
    // presses was meant for what was open.
    void IgnoreSecondPress();

    void OnUpdate() override;

private:
    static bool IsBackKeyPressed();
    List<Handle<BackListener>> listeners;
    double lastLeft = -1;  // when something last closed, or a page last ignored the key
};
