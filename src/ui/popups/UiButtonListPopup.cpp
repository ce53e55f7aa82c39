#include "ui/popups/UiButtonListPopup.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiButtonListPopup, Component)
FIELDS(UiButtonListPopup, buttonTemplate, buttonsParent)

void UiButtonListPopup::Init(const List<std::string>& labels, const List<int>& parameters,
                             const Action<int>& OnBtnPress, bool closeOnPress) {
    for (auto& old : buttonsParent->children()) destroyNow(old);
    for (int i = 0; i < parameters.size(); ++i) {
        auto button = instantiate(buttonTemplate, buttonsParent);
        if (closeOnPress) button->onClick.add({object.get<UiPopupScript>().get(), &UiPopupScript::Close});
        button->onClick.add({this, [OnBtnPress, chosen = parameters[i]] { OnBtnPress(chosen); }});
        button->object.size.x = buttonsParent->rect().size.x;
        button->object.below<Text>()->text = labels[i];
    }
}

void UiButtonListPopup::Init(const List<int>& parameters, const Action<int>& OnBtnPress, bool closeOnPress,
                             const ToLabel& toLabel) {
    List<std::string> labels;
    for (int parameter : parameters) labels.add(toLabel(parameter));
    Init(labels, parameters, OnBtnPress, closeOnPress);
}
