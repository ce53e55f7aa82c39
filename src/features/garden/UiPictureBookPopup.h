#pragma once

#include "engine/base/Map.h"
#include "engine/scene/Component.h"

class PictureBookItem;
class PictureBookSeriesInfo;

// The picture book of the secret garden: first its chapters, a seed each, then the chosen one's page.
class UiPictureBookPopup : public Component {
public:
    Handle<Object> selectSeriesUiRoot, baseSeedsGroup, reader;
    Handle<PictureBookSeriesInfo> seriesInfo;
    Handle<Object> chapterTemplate;
    Handle<Object> completeRewardButton, seriesInfoCloseButton;

    void ShowSeriesInfo(int seriesId);
    void HideSeriesInfo();
    void OnBack();
    void OnCompleteReward();

    void OnCreated() override;

private:
    void AddChapter(int seriesId);
    void SetShowSeriesInfo(bool showSeriesInfo);
    bool CanShowCompleteRewardButton() const;
    Map<int, Handle<PictureBookItem>> chapters;  // by series id
    int shownSeries = 0;
};
