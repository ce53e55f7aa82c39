#pragma once

#include "features/sales/UiLimitedShopButton.h"

class UiTextTimeProgress;

// One sale in its frame: a name, the time that is left, and its packs side by side.
class UiLimitedShopGroup : public Component {
public:
    struct InitData {
        int id = 0;
        std::string title;
        std::int64_t endTime = 0;
        List<UiLimitedShopButton::InitData> buttonDatas;
        bool waitsForStore = false;  // the store's prices aren't known yet
        bool hasSomethingLeft() const;
        bool looksLike(const InitData& other) const {
            return id == other.id && waitsForStore == other.waitsForStore;
        }
    };
    Handle<Text> title;
    Handle<UiTextTimeProgress> timeLeft;
    Handle<Object> contents, loadingUi;
    Handle<UiLimitedShopButton> button;  // a template
    List<Handle<UiLimitedShopButton>> buttons;

    void Init(const InitData& data);
    std::int64_t endTime() const { return end; }

private:
    std::int64_t end = 0;
};
