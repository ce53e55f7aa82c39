#pragma once

#include "engine/scene/Component.h"

// Two ways to enlarge the warehouse: a video makes room for one more item, hammers for several.
class UiMovieOrHammerWarehouseExpansionPopup : public Component {
public:
    Handle<Object> movieButton, notReadyMovieButton;

    void ShowMovie();
    void ShowNotReadyPopup();  // says why there is no video now
    void OnBtnOpenExtendedPopup();

    void OnUpdate() override;

private:
    void Close();
};
