#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class Text;

// Six pages about a course, and at their end the button that subscribes to it. The pages turn as those of the
// help (UiHelpPopup).
class UiSubscriptionPopup : public Component {
public:
    static constexpr int PAGE_COUNT = 6;
    Handle<Text> title, okText;
    Handle<Object> pretend;  // the words that no money is charged

    static Handle<UiSubscriptionPopup> ShowSubscriptionPopup(int courseId,
                                                             const Action<>& afterBuySuccess = {});
    // Only explains the course, without the way to buy it.
    static Handle<UiSubscriptionPopup> ExplainSubscription(int courseId);

    void OnBtnOk();

private:
    void Init(int courseId);
    Routine Buy();
    int id = 0;
    bool sells = false;
    Action<> afterBuy;
};
