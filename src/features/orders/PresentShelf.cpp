#include "features/orders/PresentShelf.h"

#include "core/UserDataManager.h"
#include "core/records/PresentEntity.h"
#include "engine/base/Log.h"

void PresentShelf::Fill() {
    places = {};
    for (int place = 0; place < PLACES; ++place) {
        Ref<PresentBox> box = UserDataManager::FindPresentBoxByIndex(place);
        places.add(box ? box->id : EMPTY);
    }
    toCome = 0;
    waiting = {};
    nextBoxId = UserDataManager::GetNextPresentBoxId();
}

int PresentShelf::CountFull() const {
    int full = 0;
    for (int id : places) full += id != EMPTY;
    return full;
}

// ---- hearts
int PresentShelf::CountDataPresentsAndToCome() const { return UserDataManager::GetPresentCount() + toCome; }
bool PresentShelf::CheckCanAddHearts() const {
    return CountDataPresentsAndToCome() < MaxDirectory::MAX_PRESENTS;
}

bool PresentShelf::AddHeartAddPresent() {
    if (!UserDataManager::AddOrderHeart()) return false;
    if (CountDataPresentsAndToCome() + 1 == MaxDirectory::MAX_PRESENTS &&
        !UserDataManager::IsThereDeliveryPresent())
        SendRightmost();
    ++toCome;
    return true;
}

// Sends the rightmost present away. Presents of earlier orders may still be to come: the server adds them
// before it handles this request, and they push the rightmost one to the last place. So it gets that index
// now.
void PresentShelf::SendRightmost() const {
    Ref<PresentBox> rightmost;
    for (const Ref<PresentBox>& box : UserDataManager::GetPresentBoxes())
        if (!rightmost || box->index > rightmost->index) rightmost = box;
    if (!rightmost) return;
    rightmost->index = PLACES - 1;
    UserDataManager::SetPresentUnlocking(rightmost->id,
                                         [] { UserDataManager::SetDeliveryPresentDataInvalidFlag(false); });
}

// ---- the way of a new present
void PresentShelf::OnPresentAnswered() {
    toCome = std::max(toCome - 1, 0);
    Ref<PresentBox> box = UserDataManager::FindPresentBoxByIndex(0);
    auto isKnown = [&box](const Waiting& each) { return each.presentId == box->id; };
    if (!box || PlaceOf(box->id) >= 0 || waiting.find(isKnown).presentId == box->id)
        return logWarning("An order has brought no present, though three hearts were full");
    waiting.add({box->id, UserDataManager::GetNextPresentBoxId()});
}

int PresentShelf::CountToPush() const {
    int firstFree = places.indexOf(EMPTY);
    return firstFree < 0 ? PLACES : firstFree;
}

void PresentShelf::TakeIn() {
    if (!waiting.size()) return;
    int pushed = CountToPush();
    places.removeAt(std::min(pushed, PLACES - 1));
    places.insert(0, waiting[0].presentId);
    nextBoxId = waiting[0].nextBoxId;
    waiting.removeAt(0);
}

int PresentShelf::NextBoxId() const { return nextBoxId; }

// ---- the player's wishes
// A present that a new one will still push to the right can't be sent off yet. New ones push only up to the
// first gap, so a present with enough gaps to its left keeps its place.
bool PresentShelf::CheckCantDeliverPresentNow(int presentId) const {
    int place = PlaceOf(presentId), gaps = 0;
    if (place < 0) return UserDataManager::GetDeliveryPresentDataInvalid();  // it is on the truck
    for (int i = 0; i < place; ++i) gaps += places[i] == EMPTY;
    return gaps < toCome + waiting.size();
}

void PresentShelf::Remove(int presentId) {
    if (int place = PlaceOf(presentId); place >= 0) places[place] = EMPTY;
}

Ref<PresentBox> PresentShelf::OnTruck() const {
    Ref<PresentBox> box = UserDataManager::FindPresentBeingDelivered();
    return box && PlaceOf(box->id) < 0 ? box : nullptr;
}
PresentShelf::DeliveryState PresentShelf::Delivery() const {
    Ref<PresentBox> box = OnTruck();
    if (!box) return DeliveryState::IDLE;
    return box->HasDeliveryEnded() ? DeliveryState::ARRIVED : DeliveryState::DELIVERING;
}
