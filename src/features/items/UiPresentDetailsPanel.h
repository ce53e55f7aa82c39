#pragma once

#include "engine/scene/Component.h"
#include "features/items/TimeShorten.h"

class Text;
class TimeShortenButton;
class UiTextTimeProgress;
struct ColorVar;
struct Sprite;

// What may be in a present box, how long it takes to come, and what can be done about that. The shop
// describes its boxes with it, too, without the part on the delivery.
class UiPresentDetailsPanel : public Component {
public:
    enum class State {
        STOCK_PRESENT,             // on the shelf, and the truck is free
        STOCK_PRESENT_DELIVERING,  // on the shelf, while the truck brings another one
        DELIVERY_PRESENT,          // on the truck
        NOT_FOR_DELIVERY
    };
    struct InitData {
        int presentId = 0;
        int boxId = 0;  // in the box table
        int minCoin = 0, maxCoin = 0;
        int decos = 0;  // their number, if it is known; 0: see the box table
        State state = State::NOT_FOR_DELIVERY;
        bool loading = false;  // nothing can be done with it at the moment
        std::int64_t unlockStartTime = 0, unlockTime = 0;
        TimeShorten::InitData getNowBtnInitData;
        bool showAsJewelDiscount = false;
        Action<int> OnBtnDeliver;  // with the present's id
    };
    Handle<Text> txtTitle, txtRarityGuarantee;
    Handle<Object> rewards, rewardTemplate, rarityGuarantee, imgRarityIcon;
    Handle<Object> deliveryPart;  // none in the shop
    Handle<Object> btnDelivery, loadingAnim, gauge;
    Handle<Object> time, comesAtOnce;  // how long it takes
    Handle<Object> truckIsOut;         // why it can't be fetched now
    Handle<UiTextTimeProgress> txtDeliveryTime;
    Handle<TimeShortenButton> btnGetNow;
    // The colours of the usual price, and of one that a boost lowers.
    Ref<ColorVar> normalCostColor, specialEnabledGetNowCostColor;

    void Init(const InitData& data);  // call it again when something has changed
    void OnBtnDelivery();
    int presentId() const { return data.presentId; }

private:
    bool ComesAtOnce() const;
    void ShowContents();
    void FitHeight(bool withPromise);
    void ShowReward(Ref<Sprite> sprite, const std::string& amount);
    void ShowDelivery();
    InitData data;
    float fullHeight = 0;
};
