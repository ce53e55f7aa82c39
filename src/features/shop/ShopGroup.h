#pragma once

#include "engine/scene/Routine.h"
#include "net/NetworkManager.h"
#include "net/wire/ShopApi.h"

// Base of all parts of the shop's pages. To sell something, derive from it and put your component into the
// page's template. A tab is shown as soon as one of its groups has something to sell.
class ShopGroup : public Component {
public:
    List<Handle<Object>> alongside;  // such as its heading; hidden together with the group
    Handle<Object> range;  // what is hidden while there is nothing to sell; none: the group's own object

    bool opensTab = true;  // false: the tab isn't shown for this group alone

    virtual bool InitContents() { return false; }  // fills it anew; false if there is nothing to sell now
    void Show(bool hasGoods);

protected:
    // Tells the server what was bought. If it was a box, that opens once the answer says what is in it.
    template <class Request>
    void Report(const Endpoint<Request, BoughtItemsRes>& call, const Request& request,
                const PresentBoxItem& reward) {
        start(OpenBox(NetworkManager::Instance()->Ask(call, request), reward));
    }

private:
    static Routine OpenBox(Reply<BoughtItemsRes> answer, PresentBoxItem reward);
};
