#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;

// The icon of a dress in a list; pale when the dress can't be worn or chosen.
class UiDressupItemIcon : public Component {
public:
    Handle<Image> icon;
    Handle<Object> checkMark, rentalMark;  // mark the dress as worn or owned, or as rented

    void Init(int charaDressId, bool gray);
    void SetupImage();  // sets the picture of the dress
    void SetCheckVisible(bool visible) { checkMark->show(visible); }
    void SetRentalImageVisible(bool visible) { rentalMark->show(visible); }
    void SetOnClickHandler(const Action<int>& action) { onClick = action; }  // called with the dress's id
    int charaDressId() const { return dressId; }
    int CharaID() const;

    void OnClick() { onClick(dressId); }

private:
    int dressId = 0;
    Action<int> onClick;
};
