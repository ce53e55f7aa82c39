#include "features/items/TimeShortenDialog.h"

#include "engine/base/Fields.h"
#include "features/items/TimeShortenText.h"
#include "scenes/ServicePopups.h"
#include "ui/buttons/UiButton.h"

COMPONENT(TimeShortenDialog, Component)
FIELDS(TimeShortenDialog, btnUseCurrency, btnWatchAd, txtTimeShorten)
HANDLERS(TimeShortenDialog, OnBtnUseCurrency, OnBtnWatchAd)

void TimeShortenDialog::Init(const InitData& init, const Action<>& OnSuccessfulShorten) {
    data = init;
    onSuccess = OnSuccessfulShorten;
    btnWatchAd->object.show(data.canWatchAd);
    txtTimeShorten->Init(data.shortenData);
}

void TimeShortenDialog::OnBtnUseCurrency() {
    if (TimeShorten::SubmitShortenAction(data.shortenData)) onSuccess();
}
void TimeShortenDialog::OnBtnWatchAd() {
    ServicePopups::CreateRewardVideoPopup(data.videoType, data.OnRewardVideoFinish);
}
