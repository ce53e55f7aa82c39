#include "NetworkTest.h"
#include "core/tables/BaseHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/scene/Templates.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

// What CONTRIBUTING.md shows of tables and server calls.

// Where a friend's letter may come from.
struct Town {
    int id = 0;
    std::string name;
    int days = 0;  // how long a letter takes
};

class TownHolder : public BaseHolder<TownHolder, Town> {};

FIELDS(Town, id, name, days)
FIELDS(TownHolder, rows)

// Sends a letter; the answer says when it arrives.
struct SendLetterReq : UpdatedStatusRequest {
    int townId = 0;
};
struct SendLetterRes : ApiResponse {
    std::int64_t arrivesAt = 0;
};

namespace Api {
inline const Endpoint<SendLetterReq, SendLetterRes> SendLetter{"api/v1/letters/send"};
}

FIELDS(SendLetterReq, userId, updatedStatus, townId)
FIELDS(SendLetterRes, session, arrivesAt)

namespace {

struct RecipeTest : NetworkTest {
    RecipeTest() { BeginSession(); }
};

class PostOffice : public Component {
public:
    std::int64_t arrival = 0;

    void Send(int townId) { sending = start(SendLetter(townId)); }

private:
    Routine SendLetter(int townId);
    Routine sending;
};

Routine PostOffice::SendLetter(int townId) {
    SendLetterReq request;
    request.townId = townId;
    Reply<SendLetterRes> answer = NetworkManager::Instance()->Ask(Api::SendLetter, request);
    co_await answer;
    if (answer.ok()) arrival = answer->arrivesAt;
}

}  // namespace
COMPONENT(PostOffice, Component)

TEST_F(RecipeTest, ATableFindsItsRows) {
    TownHolder::Install(fromJson<Ref<TownHolder>>(R"({"rows":[{"id":3,"name":"Umeda","days":2}]})"));
    Ref<Town> town = TownHolder::INSTANCE->FindById(3);
    EXPECT_EQ(town->days, 2);
    EXPECT_FALSE(TownHolder::INSTANCE->FindById(4));
}

TEST_F(RecipeTest, ARoutineWaitsForTheAnswer) {
    server->rule = [](const std::string&, const std::string&) {
        return TestAnswer{.json = R"("arrivesAt":900)"};
    };
    auto office = newObject("office")->add<PostOffice>();
    office->Send(3);
    Run(1);
    EXPECT_EQ(office->arrival, 900);
}
