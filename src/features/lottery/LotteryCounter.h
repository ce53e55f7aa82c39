#pragma once

#include "app/SpriteGroupType.h"
#include "features/shop/ShopGroup.h"

class Image;

// Base of the counters on the shop's lottery page: a picture and, while the lottery is closed, a sign over
// it.
class LotteryCounter : public ShopGroup {
public:
    Handle<Image> buttonSkin;
    Handle<Object> txtLockMes;            // the sign; none at the video lottery, which is always open
    List<Handle<Object>> hiddenIfClosed;  // prices, buttons and news

    void OnUpdate() override;

protected:
    virtual void ShowNews() {}  // called each second
    void ShowClosed();          // shows whether the lottery is closed
    void ShowSkin(SpriteGroupType group, const char* idSetting);
    static std::string TimeUntil(std::int64_t moment);  // "100:00:00"

private:
    std::int64_t shownSecond = 0;
};
