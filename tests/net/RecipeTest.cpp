#include "NetworkTest.h"
#include "core/tables/BaseHolder.h"
#include "engine/base/Json.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

// What CONTRIBUTING.md shows of tables and server calls.

// Where a friend's letter may come from.
struct Town {
    int id = 0;
    std::string name;
    int days = 0;  // that a letter takes
};

class TownHolder : public BaseHolder<TownHolder, Town> {};

FIELDS(Town, id, name, days)
FIELDS(TownHolder, rows)

// Sends a letter; the answer says when it arrives.
struct SendLetterReq : ApiRequest {
    int townId = 0;
};
struct SendLetterRes : ApiResponse {
    std::int64_t arrivesAt = 0;
};

namespace Api {
inline const Endpoint<SendLetterReq, SendLetterRes> SendLetter{"api/v1/letters/send"};
}

FIELDS(SendLetterReq, userId, townId)
FIELDS(SendLetterRes, session, arrivesAt)

namespace {

struct RecipeTest : NetworkTest {
    RecipeTest() { BeginSession(); }
    std::int64_t arrival = 0;
};

}  // namespace

TEST_F(RecipeTest, ATableFindsItsRows) {
    TownHolder::Install(fromJson<Ref<TownHolder>>(R"({"rows":[{"id":3,"name":"Umeda","days":2}]})"));
    Ref<Town> town = TownHolder::INSTANCE->FindById(3);
    EXPECT_EQ(town->days, 2);
    EXPECT_FALSE(TownHolder::INSTANCE->FindById(4));
}

TEST_F(RecipeTest, AnAnswerReachesItsHandler) {
    server->rule = [](const std::string&, const std::string&) {
        return TestAnswer{.json = R"("arrivesAt":900)"};
    };
    SendLetterReq request;
    request.townId = 3;
    network->Post(Api::SendLetter, request, {},
                  {network, [this](Ref<SendLetterRes> answer) { arrival = answer->arrivesAt; }});
    Run(1);
    EXPECT_EQ(arrival, 900);
}
