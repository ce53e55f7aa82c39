#include "features/story/UiHelpPopup.h"

#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "ui/lists/UiSnappingScrollRect.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiHelpPopup, Component)
FIELDS(UiHelpPopup, pageSpacing, snappingScrollView, pageTemplate, pagesParent, btnOk, btnNext, btnPrevArrow,
       btnNextArrow, dotsParent, imgDotTemplate, imgPageIndicator)
HANDLERS(UiHelpPopup, OnBtnNext, OnBtnPrev)

void UiHelpPopup::Init(const List<UiHelpPopupPage::InitData>& pages) {
    List<Handle<Object>> pageObjects;
    for (const UiHelpPopupPage::InitData& data : pages) {
        auto page = instantiate(pageTemplate, pagesParent);
        page->Init(data);
        pageObjects.add(page->object);
        instantiate(imgDotTemplate, dotsParent);
    }
    snappingScrollView->Init({.pageSize = pageTemplate->object.rect().size.x,
                              .pageSpacing = pageSpacing,
                              .pageObjects = pageObjects});
    Refresh();
}

void UiHelpPopup::AddOnCloseListener(const Action<>& action) {
    object.get<UiPopupScript>()->onCloseEvent.add(action);
}

void UiHelpPopup::OnBtnNext() { snappingScrollView->LerpToNextPage(); }
void UiHelpPopup::OnBtnPrev() {
    if (snappingScrollView->IsStartPage())
        object.get<UiPopupScript>()->BackClose();
    else
        snappingScrollView->LerpToPrevPage();
}

void UiHelpPopup::OnUpdate() { Refresh(); }

void UiHelpPopup::Refresh() {
    int target = snappingScrollView->targetPageIndex(), last = snappingScrollView->numPages() - 1;
    btnOk->show(target >= last);
    btnNext->show(target < last);
    btnPrevArrow->show(target > 0);
    btnNextArrow->show(target < last);
    if (int current = snappingScrollView->currentPageIndex(); current < dotsParent->childCount())
        imgPageIndicator->moveWorld(dotsParent->child(current)->center());
}
