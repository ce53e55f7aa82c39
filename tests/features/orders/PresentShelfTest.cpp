#include <fstream>

#include "ServerTest.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/SessionData.h"
#include "engine/base/Random.h"
#include "engine/scene/Engine.h"
#include "engine/system/WebRequest.h"
#include "features/orders/PresentShelf.h"
#include "net/wire/OrderApi.h"

// The shelf on the real server, without the order page. Answers may take several frames.
class PresentShelfTest : public ServerTest {
protected:
    void Begin() {
        std::string items;
        for (int id :
             {10101, 10102, 10103, 10104, 10105, 10106, 20101, 20201, 20301, 20401, 30101, 30201, 40101})
            items += (items.empty() ? "\"" : ", \"") + std::to_string(id) + "\": 900";
        std::ofstream(folder + "/begin.json") << R"({"level": 12, "presents": 6, "items": {)" + items + "}}";
        Enter();
        shelf.Fill();
    }
    List<int> OpenSlots() {
        List<int> open;
        for (auto [slot, order] : UserDataManager::GetOrderDataDict())
            if (order) open.add(slot);
        return open;
    }
    // Does what UiOrderArea does when an order is sent off, without showing it.
    void Deliver(int slot) {
        Ref<OrderData> order = UserDataManager::GetOrderData(slot);
        bool bringsPresent = shelf.CheckCanAddHearts() && shelf.AddHeartAddPresent();
        UserDataManager::TrashOrderData(slot);
        UserDataManager::DeliverOrder(*order, CommonUtil::DeviceTime());
        Ref<UpdatedStatus> counts = UpdatedStatus::Create();
        for (const Ref<OrderIngredient>& each : order->ingredients) counts->UpdateItem(each->itemId);
        PlaceOrderReq request;
        request.updatedStatus = counts->ConvertToHash();
        request.deliveredAt = CommonUtil::DeviceTime();
        request.orderId = slot;
        network->PlaceOrder(request, false)
            .Then({{network, [this, slot, bringsPresent] {
                        UserDataManager::GetOrderDataDict().set(
                            slot, GameData::INSTANCE->sessionData->placeOrderResponseOrder);
                        if (bringsPresent) shelf.OnPresentAnswered();
                    }}});
        ++delivered;
    }
    // The server must send off the very box that was touched, wherever it stands by then.
    void SendOff(int presentId) {
        if (UserDataManager::IsThereDeliveryPresent() || shelf.CheckCantDeliverPresentNow(presentId)) return;
        shelf.Remove(presentId);
        UserDataManager::SetPresentUnlocking(
            presentId, {network, [] { UserDataManager::SetDeliveryPresentDataInvalidFlag(false); }});
    }
    void Open() {
        Ref<PresentBox> box = shelf.OnTruck();
        if (!box || UserDataManager::GetDeliveryPresentDataInvalid()) return;
        Finish();
        Pass(13 * 3600);
        OpenPresentReq request;
        request.index = PresentBox::DELIVERY_INDEX;
        network->OpenPresent(box, request, false);
        Finish();
        ASSERT_TRUE(box->items && box->items.size());
        UserDataManager::RemovePresentData(*box);
        UserDataManager::AddPresentRewardsToData(box->items);
        ++opened;
    }
    void WaitALittle() {
        for (int i = randomInt(0, 12); i > 0; --i) {
            if (WebRequest::underWay()) WebRequest::wait(0.002f);
            Engine::runFrame(1 / 60.f);
        }
    }
    std::string Places() const {
        std::string text;
        for (int place = 0; place < PresentShelf::PLACES; ++place)
            text += std::to_string(shelf.At(place)) + " ";
        Ref<PresentBox> onTruck = shelf.OnTruck();
        return text + "truck " + std::to_string(onTruck ? onTruck->id : PresentShelf::EMPTY);
    }
    PresentShelf shelf;
    int delivered = 0, opened = 0;
};

TEST_F(PresentShelfTest, LateAnswersLeaveEveryPresentInItsPlace) {
    Begin();
    for (int step = 0; delivered < 50 && step < 10000; ++step) {  // answers take more steps on a busy machine
        List<int> slots = OpenSlots();
        int dice = randomInt(0, 10);
        if (dice < 5 && slots.size())
            Deliver(slots[randomInt(0, slots.size())]);
        else if (dice < 6)
            SendOff(shelf.At(randomInt(0, PresentShelf::PLACES)));
        else if (dice < 7)
            Open();
        else if (dice < 9)
            shelf.TakeIn();
        WaitALittle();
    }
    Finish();
    while (shelf.IsAnyWaiting()) shelf.TakeIn();
    std::string seen = Places();
    int hearts = UserDataManager::GetHeartCount();
    Enter();
    shelf.Fill();
    EXPECT_EQ(seen, Places());
    EXPECT_EQ(hearts, UserDataManager::GetHeartCount());
    EXPECT_EQ(delivered, 50);
    EXPECT_GT(opened, 0);
    EXPECT_EQ(Log().find("differently"), std::string::npos) << Log();
}

TEST_F(PresentShelfTest, ADeliveryWhoseAnswerWasLostCountsOnce) {
    Begin();
    for (int slot : {1, 2}) {
        Deliver(slot);
        Finish();
    }
    SetFaults(R"([{"path": "api/v1/orders/deliver", "lost": true}])");
    Deliver(3);
    Finish();
    SetFaults("[]");
    int coins = UserDataManager::GetCoin();
    Enter();
    shelf.Fill();
    EXPECT_EQ(UserDataManager::GetCoin(), coins);  // the server had delivered it
    EXPECT_EQ(UserDataManager::GetHeartCount(), 0);
    EXPECT_EQ(shelf.CountFull(), 1);
    EXPECT_EQ(UserDataManager::GetPresentCount(), 1);

    SetFaults(R"([{"path": "api/v1/orders/deliver", "status": 500}])");
    Deliver(3);
    Finish();
    SetFaults("[]");
    Enter();
    EXPECT_EQ(UserDataManager::GetCoin(), coins);  // this time the server had refused the delivery
    EXPECT_EQ(UserDataManager::GetHeartCount(), 0);
}

TEST_F(PresentShelfTest, ARepeatedAnswerAddsNoSecondPresent) {
    Begin();
    for (int slot : {1, 2, 3}) Deliver(slot);
    Finish();
    shelf.OnPresentAnswered();
    shelf.TakeIn();
    shelf.OnPresentAnswered();
    shelf.TakeIn();
    EXPECT_EQ(shelf.CountFull(), 1);
}

TEST_F(PresentShelfTest, TheFourthPresentMakesRoomForItself) {
    Begin();
    auto deliverThree = [this] {
        for (int slot : {1, 2, 3}) Deliver(slot);
        Finish();
    };
    for (int i = 0; i < 3; ++i) {
        deliverThree();
        shelf.TakeIn();
    }
    EXPECT_EQ(shelf.CountFull(), 3);
    int last = shelf.At(2);
    deliverThree();
    EXPECT_EQ(UserDataManager::FindPresentBeingDelivered()->id, last);
    EXPECT_FALSE(shelf.OnTruck());  // it still stands on the shelf, and can't be touched
    EXPECT_TRUE(shelf.CheckCantDeliverPresentNow(last));
    EXPECT_EQ(shelf.CountToPush(), 3);
    shelf.TakeIn();
    EXPECT_EQ(shelf.OnTruck()->id, last);
    EXPECT_EQ(shelf.Delivery(), PresentShelf::DeliveryState::DELIVERING);
    EXPECT_FALSE(shelf.CheckCanAddHearts());
    deliverThree();
    EXPECT_EQ(UserDataManager::GetHeartCount(), 0);
    EXPECT_EQ(Log().find("differently"), std::string::npos) << Log();
}
