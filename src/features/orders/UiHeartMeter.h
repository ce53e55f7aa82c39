#pragma once

#include "engine/scene/Component.h"

// The hearts that orders have brought. A full row makes a present; more may land before it is taken.
class UiHeartMeter : public Component {
public:
    List<Handle<Object>> images;  // of full hearts, from the left

    void SetNumHearts(int hearts);
    void AddHeartsToMeter(int more) { SetNumHearts(numHearts + more); }
    bool isFull() const { return numHearts >= images.size(); }

private:
    int numHearts = 0;
};
