#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class DressPresentChoice;
class Text;
struct DressPresent;
struct PresentBoxItem;

// A present of which the player takes one dress, or jewels. Of several presents, it shows the first; a button
// changes to the next.
class UiCharaDressPresentPopup : public Component {
public:
    static void Open(const List<Ref<DressPresent>>& presents);  // once the popups before it have closed
    static bool WasShown(const DressPresent& present);          // since the game was started

    Handle<Object> upperPresentItemsGroup, lowerPresentItemsGroup, showAnotherPresentButton;
    Handle<Text> titleText, periodText;
    Handle<DressPresentChoice> choiceTemplate, smallChoiceTemplate;

    void ShowNextDressPresent();

    void OnUpdate() override;

private:
    void Show(const Ref<DressPresent>& present);
    void AddChoice(const PresentBoxItem& reward);
    void Ask(const PresentBoxItem& reward);
    void Receive(const PresentBoxItem& reward);

    List<Ref<DressPresent>> dressPresents;
    Ref<DressPresent> showingDressPresent;
};
