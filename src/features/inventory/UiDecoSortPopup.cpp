#include "features/inventory/UiDecoSortPopup.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/inventory/DecoList.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiDecoSortPopup, Component)
FIELDS(UiDecoSortPopup, sortButtons, filters, filterOn, filterOff)
HANDLERS(UiDecoSortPopup, OnSortButtonClicked, SwitchFilterImage, OnOkButtonClicked)

static DecoDisplaySortType sortTypeOf(int button) {
    return {DecoDisplaySortType::Key(button / 2), button % 2 == 1};
}

void UiDecoSortPopup::SetUiItemArea(DecoList& decos) {
    uiItemArea = &decos;
    selectingSortType = decos.GetCurrentDecoSortType();
    isOn = {decos.newDecoFilterEnabled};
    while (isOn.size() < filters.size()) isOn.add(decos.filteredDecoLinkCharaIds.has(isOn.size()));
    for (int i = 0; i < sortButtons.size(); ++i)
        if (sortTypeOf(i).key == DecoDisplaySortType::Key::RecyclePoint)
            sortButtons[i]->interactable = UserDataManager::IsRecycleUnlocked();
    Show();
}

void UiDecoSortPopup::Show() {
    for (int i = 0; i < sortButtons.size(); ++i)
        sortButtons[i]->ShowLikeAsPressedToggle(sortTypeOf(i) == selectingSortType);
    for (int i = 0; i < filters.size(); ++i) filters[i]->sprite = isOn[i] ? filterOn : filterOff;
}

void UiDecoSortPopup::OnSortButtonClicked(int index) {
    selectingSortType = sortTypeOf(index);
    Show();
}
void UiDecoSortPopup::SwitchFilterImage(int index) {
    isOn[index] = !isOn[index];
    Show();
}

void UiDecoSortPopup::OnOkButtonClicked() {
    DecoList& decos = *uiItemArea;
    bool changed = std::exchange(decos.newDecoFilterEnabled, isOn[0]) != isOn[0];
    for (int chara = 1; chara < isOn.size(); ++chara)
        changed |= isOn[chara] ? decos.filteredDecoLinkCharaIds.add(chara)
                               : decos.filteredDecoLinkCharaIds.remove(chara);
    decos.SortDeco(selectingSortType);
    if (changed) decos.ShowFromTop();
    object.get<UiPopupScript>()->Close();
}
