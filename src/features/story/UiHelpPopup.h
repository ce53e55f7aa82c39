#pragma once

#include "engine/base/Action.h"
#include "features/story/UiHelpPopupPage.h"

class UiSnappingScrollRect;

// Explains something in a few pages to leaf through. StoryPopups::CreateInitHelpPopup opens a group of the
// table user_help.
class UiHelpPopup : public Component {
public:
    float pageSpacing = 10;
    Handle<UiSnappingScrollRect> snappingScrollView;
    Handle<UiHelpPopupPage> pageTemplate;
    Handle<Object> pagesParent, btnOk, btnNext, btnPrevArrow, btnNextArrow;
    Handle<Object> dotsParent, imgDotTemplate, imgPageIndicator;

    void Init(const List<UiHelpPopupPage::InitData>& pages);
    void AddOnCloseListener(const Action<>& action);  // called however the popup closes

    void OnBtnNext();
    void OnBtnPrev();  // also the back key; closes the popup on the first page

    void OnUpdate() override;

private:
    void Refresh();
};
