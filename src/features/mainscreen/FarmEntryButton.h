#pragma once

#include "engine/scene/Component.h"
#include "features/mainscreen/FarmEntry.h"

class Image;

// A button over the farm that leads to another feature's place. It shows only while the player may go there.
class FarmEntryButton : public Component {
public:
    FarmPlace place = FarmPlace::Max;
    bool isInTutorial = false;  // whether it also shows during the tutorial
    Handle<Object> time, badge, loading;
    Handle<Image> picture;
    std::string questionKey;  // asked before it opens; empty: nothing

    void OnClick();
    virtual void Open();
    bool IsOpen() const { return isOpen; }  // the player is in that place now
    void Refresh();                         // UIFarmArea calls it from time to time
    void SetLoading(bool isLoading) { loading->show(isLoading); }

private:
    void OnClose();
    bool isOpen = false;
};
