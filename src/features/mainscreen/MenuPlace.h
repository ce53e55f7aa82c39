#pragma once

#include <string>

#include "engine/base/Func.h"
#include "engine/scene/Component.h"

// Where the menu page leads to beyond the settings. Each place belongs to a feature, which sets how it opens:
//
//   menuPlace(MenuPlace::Album) = [] { PopupManager::Instance()->CreatePopup<UiAlbumArea>(true); };
//
// Until then, its button stays hidden.
enum class MenuPlace : int {
    Social,
    Album,
    Invite,
    Jewel,
    PrivateGarden,  // who may visit the player's farm
    ProdEventHistory,
    ProfileIcon,
    Max
};
Func<void()>& menuPlace(MenuPlace place);
// Whether its button is shown; empty: always. Asked only once, when the main screen is created.
Func<bool()>& menuPlaceIsOpen(MenuPlace place);

// Opens the search for other players with this id, such as 123-456-789, filled in. None until a feature has
// set it.
Func<void(const std::string& id)>& friendSearch();

// A button of the menu page that leads to a MenuPlace.
class MenuPlaceButton : public Component {
public:
    MenuPlace place = MenuPlace::Max;
    void Open() { menuPlace(place)(); }
    void OnCreated() override;
};
