#include "features/mainscreen/MenuPlace.h"

#include "engine/base/Fields.h"

NAMES(MenuPlace, Social, Album, Invite, Jewel, PrivateGarden, ProdEventHistory, ProfileIcon)
COMPONENT(MenuPlaceButton, Component)
FIELDS(MenuPlaceButton, place)
HANDLERS(MenuPlaceButton, Open)

Func<void()>& menuPlace(MenuPlace place) {
    static Func<void()> places[int(MenuPlace::Max)];
    return places[int(place)];
}
Func<bool()>& menuPlaceIsOpen(MenuPlace place) {
    static Func<bool()> places[int(MenuPlace::Max)];
    return places[int(place)];
}
void MenuPlaceButton::OnCreated() {
    const Func<bool()>& isOpen = menuPlaceIsOpen(place);
    object.show(menuPlace(place) && (!isOpen || isOpen()));
}

Func<void(const std::string&)>& friendSearch() {
    static Func<void(const std::string&)> search;
    return search;
}
