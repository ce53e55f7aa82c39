#include "features/menu/UiVolumeGroup.h"

#include <cmath>

#include "app/BGMManager.h"
#include "app/SEManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/controls/UiSlider.h"

COMPONENT(UiVolumeGroup, Component)
FIELDS(UiVolumeGroup, bgmSlider, seSlider, bgmVolumeText, seVolumeText)

static void showStep(const Handle<Text>& text, const UiSlider& slider) {
    constexpr int STEPS = 4;
    text->text = std::to_string(std::lround(slider.GetNormalizedValue() * STEPS));
}

void UiVolumeGroup::OnStarted() {
    bgmSlider->SetSliderNormalizedValue(BGMManager::Instance()->GetVolume());
    seSlider->SetSliderNormalizedValue(SEManager::Instance()->GetVolume());
    showStep(bgmVolumeText, *bgmSlider);
    showStep(seVolumeText, *seSlider);
    bgmSlider->AddListenerValueChanged({this, &UiVolumeGroup::OnBgmChange});
    seSlider->AddListenerValueChanged({this, &UiVolumeGroup::OnSeChange});
}
void UiVolumeGroup::OnBgmChange(float) {
    BGMManager::Instance()->SetVolume(bgmSlider->GetNormalizedValue());
    showStep(bgmVolumeText, *bgmSlider);
}
void UiVolumeGroup::OnSeChange(float) {
    SEManager::Instance()->SetVolume(seSlider->GetNormalizedValue());
    showStep(seVolumeText, *seSlider);
}
