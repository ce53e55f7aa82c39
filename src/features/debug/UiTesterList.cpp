#include "features/debug/UiTesterList.h"

#include "engine/base/Fields.h"
#include "features/debug/PanelTest.h"
#include "features/debug/UiTester.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiButtonListPopup.h"

COMPONENT(UiTesterList, Component)

void UiTesterList::OnStarted() {
    List<int> indices;
    for (int i = 0; i < int(PanelTest::All().size()); ++i) indices.add(i);
    object.get<UiButtonListPopup>()->Init(indices, {this, &UiTesterList::OnBtnPress}, false,
                                          [](int i) { return PanelTest::All()[std::size_t(i)].name; });
}

void UiTesterList::OnBtnPress(int index) {
    PopupManager::Instance()->CreatePopup<UiTester>(true)->Init(PanelTest::All()[std::size_t(index)]);
}
