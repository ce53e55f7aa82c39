#include "scenes/UiVideoQuestion.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiRewardVideoPopup.h"
#include "ui/buttons/UiVideoButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(UiVideoQuestion, Component)
FIELDS(UiVideoQuestion, remaining, button, from, to)

void UiVideoQuestion::Init(const VideoOffer& offer) {
    offered = offer;
    remaining->text = offer.remaining;
    button->video = offer.video;
    button->isOffered = offer.isOffered;
    button->Refresh();
    auto dialog = object.get<UiYesNoPopup>();
    dialog->SetBodyText(offer.note);
    dialog->SetUp({this, &UiVideoQuestion::Play}, {});
}

void UiVideoQuestion::Play() {
    if (!button->IsReady()) {  // the video may have expired since the last check
        PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey("video_is_not_ready");
        return;
    }
    // The PopupManager owns the action, since the question is gone by the time the video ends.
    ServicePopups::CreateRewardVideoPopup(offered.video, {PopupManager::Instance(),
                                                          [watched = offered.onWatched](bool isEarned) {
                                                              if (isEarned) watched();
                                                          }})
        ->onClosePlayBgm = offered.musicAfter;
}
