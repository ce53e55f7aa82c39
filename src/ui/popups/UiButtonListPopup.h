#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class UiButton;

// A popup that offers a choice: one button below the other.
class UiButtonListPopup : public Component {
public:
    using ToLabel = Func<std::string(int parameter)>;
    Handle<UiButton> buttonTemplate;
    Handle<Object> buttonsParent;

    // Replaces the buttons. `OnBtnPress` gets the parameter of the one that is pressed.
    void Init(const List<std::string>& labels, const List<int>& parameters, const Action<int>& OnBtnPress,
              bool closeOnPress);
    void Init(const List<int>& parameters, const Action<int>& OnBtnPress, bool closeOnPress,
              const ToLabel& toLabel);
};
