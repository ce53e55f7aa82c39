#include "features/garden/UiPictureBookPopup.h"

#include "app/SEManager.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/garden/PictureBookItem.h"
#include "features/garden/PictureBookSeriesInfo.h"
#include "features/garden/SecretFieldManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiPictureBookPopup, Component)
FIELDS(UiPictureBookPopup, selectSeriesUiRoot, baseSeedsGroup, reader, seriesInfo, chapterTemplate,
       completeRewardButton, seriesInfoCloseButton)
HANDLERS(UiPictureBookPopup, HideSeriesInfo, OnBack, OnCompleteReward)

// A chapter is named after the seed that it begins with.
static int seedOf(int seriesId) {
    return SecretFlowerGrowthHolder::INSTANCE->GetSeriesRepresentativeSeedId(seriesId);
}
static std::string nameOf(int seriesId) {
    Ref<SecretFlower> seed = SecretFlowerHolder::INSTANCE->FindById(seedOf(seriesId));
    return LocalizeHolder::INSTANCE->GetItemName(seed ? seed->seed_item_id : 0);
}

void UiPictureBookPopup::OnCreated() {
    for (int series : SecretFlowerGrowthHolder::INSTANCE->GetSeriesIds()) AddChapter(series);
    reader->setIndex(-1);  // the character who reads the book comes after the chapters
    SetShowSeriesInfo(false);
}
void UiPictureBookPopup::AddChapter(int seriesId) {
    Handle<Object> chapter = instantiate(chapterTemplate, baseSeedsGroup);
    chapter->name = "Chapter" + std::to_string(seriesId);
    chapter->find("Name")->get<Text>()->text = nameOf(seriesId);
    auto cell = chapter->below<PictureBookItem>();
    cell->ShowFlower(seedOf(seriesId));
    cell->SetClickListener({this, [this, seriesId] { ShowSeriesInfo(seriesId); }});
    chapters.set(seriesId, cell);
}

void UiPictureBookPopup::SetShowSeriesInfo(bool showSeriesInfo) {
    for (auto [series, cell] : chapters)
        cell->imgRewardBadge->show(SecretFieldManager::CountPictureBookRewards(series) > 0);
    selectSeriesUiRoot->show(!showSeriesInfo);
    seriesInfo->object.show(showSeriesInfo);
    seriesInfoCloseButton->show(showSeriesInfo);
    completeRewardButton->show(showSeriesInfo && CanShowCompleteRewardButton());
}
bool UiPictureBookPopup::CanShowCompleteRewardButton() const {
    return SecretFieldManager::HasCompletedSeries(shownSeries) &&
           !SecretFieldManager::HasReceivedSeriesCompleteReward(shownSeries);
}

void UiPictureBookPopup::ShowSeriesInfo(int seriesId) {
    shownSeries = seriesId;
    SetShowSeriesInfo(true);
    seriesInfo->Setup(seriesId);
    object.get<UiPopupScript>()->SetTitle(nameOf(seriesId));
}
void UiPictureBookPopup::HideSeriesInfo() {
    SetShowSeriesInfo(false);
    object.get<UiPopupScript>()->SetTitle(LocalizeHolder::INSTANCE->GetText("picture_book_title"));
}
void UiPictureBookPopup::OnBack() {
    auto popup = object.get<UiPopupScript>();
    if (!seriesInfoCloseButton->shown()) return popup->BackClose();
    popup->PlayCancelSe();
    HideSeriesInfo();
}
void UiPictureBookPopup::OnCompleteReward() {
    seriesInfo->ReceiveSeriesCompleteReward(shownSeries, {this, [this] { completeRewardButton->hide(); }});
}
