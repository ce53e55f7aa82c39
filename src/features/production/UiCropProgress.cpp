#include "features/production/UiCropProgress.h"

#include "engine/base/Fields.h"
#include "farm/decos/CropDecoObject.h"
#include "features/items/UiProgressArea.h"

COMPONENT(UiCropProgress, FarmBalloon)

void UiCropProgress::SetUp(const Handle<DecoObject>& deco) {
    FarmBalloon::SetUp(deco);
    Handle<CropDecoObject> field = deco->object.get<CropDecoObject>();
    progress->SetItemName(field->GetCropId());
    progress->SetUp(field->GetCropStartTime(), field->GetCropCompleteTime(), {this, &UiCropProgress::Close});
    progress->SetTimeShortenCallback({field, [this, field](int jewels, std::int64_t at, int price) {
                                          field->ShorteningCropTimeWithJewel(jewels, at, price);
                                          Close();
                                      }});
}
void UiCropProgress::ShortenByVideo() {
    touched->object.get<CropDecoObject>()->ShorteningCropTimeWithVideo();
}
