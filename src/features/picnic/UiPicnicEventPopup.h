#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"

class Image;
class PicnicCharacter;
class Text;
class UiPicnicPointGauge;
class UiTextTime;
struct PicnicOrder;

// The picnic: everybody sits around a cloth and wishes for something. When all are served, the round brings
// points, these bring rewards, and there are new wishes.
class UiPicnicEventPopup : public Component {
public:
    List<Handle<PicnicCharacter>> characters;
    Handle<UiTextTime> textTime;
    Handle<Image> bgSprite;
    Handle<UiPicnicPointGauge> pointGauge;
    Handle<Text> pointMessageText;
    Handle<Object> btnBonusList;
    // Covers everything between two rounds, and while another wish is fetched. A tap skips fades and pauses.
    Handle<Object> blocker;

    // Call it once the wished item has been taken from the stock.
    void Deliver(const Handle<PicnicCharacter>& to);
    void Reload(const Handle<PicnicCharacter>& of);  // after a video for another wish
    void TellThatItIsOver();                         // and closes this popup
    Vec2 PlaceOfPoints() const;
    void OnPicnicIconMoveEnd();

    void ShowRewardPopup();
    void OnBtnOpenBonusList();
    void OpenHelpPopup();
    void OnBlockerClicked();
    void OnAddToUIItemCount(int itemId, int amount);

    void OnCreated() override;
    void OnUpdate() override;

private:
    struct Busy;
    Routine FinishRound(Handle<PicnicCharacter> last, Ref<PicnicOrder> order);
    Routine FlyPoints(int points);
    Routine BeginRound();
    Routine FetchOtherWish(Handle<PicnicCharacter> of);
    void SetBusy(bool busy);
    void UpdatePointMessageText();
    bool IsAnybodyFading() const;

    bool HasEnded() const;  // also if another picnic has taken its place

    int picnicId = 0;
    Tween rest;  // the pause between two rounds
    bool havePointsArrived = false;
};
