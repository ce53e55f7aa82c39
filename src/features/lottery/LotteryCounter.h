#pragma once

#include "app/SpriteGroupType.h"
#include "features/shop/ShopGroup.h"

class Image;

// A counter of the shop's page of draws, with its picture and, while it is closed, a sign over it.
class LotteryCounter : public ShopGroup {
public:
    Handle<Image> buttonSkin;
    Handle<Object> txtLockMes;

    void OnUpdate() override;

protected:
    virtual void ShowNews() {}  // each second
    void ShowClosed();          // if it is
    void ShowSkin(SpriteGroupType group, const char* idSetting);
    static std::string TimeUntil(std::int64_t moment);  // "100:00:00"

private:
    std::int64_t shownSecond = 0;
};
