#pragma once

#include "engine/scene/Routine.h"
#include "net/NetworkManager.h"
#include "net/wire/ShopApi.h"

// A part of one of the shop's pages. Whoever sells something derives from it and puts it into the template of
// the page; a tab can be seen as soon as one of its groups has something.
class ShopGroup : public Component {
public:
    List<Handle<Object>> alongside;  // such as its heading: gone whenever the group is
    Handle<Object> range;            // what is gone while it has nothing; otherwise the group's own object

    bool opensTab = true;  // false: it stands beside what its page is for

    virtual bool InitContents() { return false; }  // fills it anew; false if there is nothing for now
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
