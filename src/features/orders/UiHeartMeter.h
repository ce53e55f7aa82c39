#pragma once

#include "engine/scene/Component.h"

// Shows the hearts that orders have brought. A full row is exchanged for a present; until then, it may count
// more hearts than it can show.
class UiHeartMeter : public Component {
public:
    List<Handle<Object>> images;  // of full hearts, from the left

    void SetNumHearts(int hearts);
    void AddHeartsToMeter(int more) { SetNumHearts(numHearts + more); }
    bool isFull() const { return numHearts >= images.size(); }

private:
    int numHearts = 0;
};
