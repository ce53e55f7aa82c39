#pragma once

#include "engine/scene/Component.h"

// Two ways to more room in the warehouse: one place for a video, several for hammers.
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
