#pragma once

#include "engine/base/List.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

struct LoginBonusData;
struct PresentBoxItem;
struct RandomLoginBonus;

// Presents for coming back every day, and a lucky draw, to whose prize a video adds another.

struct LoginBonusShowReq {
    List<int> ids;  // the campaigns to refresh
    int userId = Now::UserId();
};
struct LoginBonusShowRes : ApiResponse {
    Ref<LoginBonusData> loginBonusData;
};
struct ReceiveLoginBonusReq {
    int count = 0;  // the day of the campaign
    int id = 0;
    std::int64_t receivedAt = 0;
    std::string updatedStatus;
    int userId = Now::UserId();
};
struct ReceiveLoginBonusRes : ApiResponse {
    List<Ref<PresentBoxItem>> rewardBoxItems = nullptr;
};

struct RandomLoginBonusInbox {
    int id = 0;
    bool valid = false;  // the reward lies in the present inbox
};
struct RandomLoginBonusReceiveReq {
    std::int64_t givenAt = 0;
    int userId = Now::UserId();
};
struct RandomLoginBonusAddReq {
    int randomLoginBonusLogID = 0;  // of the draw to which a video adds a prize
    int userId = Now::UserId();
    std::int64_t givenAt = 0;
};
struct RandomLoginBonusAddRes : ApiResponse {
    List<Ref<PresentBoxItem>> rewardBoxItems = nullptr;
    Ref<RandomLoginBonusInbox> randomLoginBonusInbox;

    bool SentBonusToInbox() const { return randomLoginBonusInbox && randomLoginBonusInbox->valid; }
};
struct RandomLoginBonusReceiveRes : RandomLoginBonusAddRes {
    int randomLoginBonusId = 0;  // the drawn row of the bonus table
    int randomLoginBonusLogID = 0;

    Ref<RandomLoginBonus> GetReceivedRandomLoginBonus() const;
};

namespace Api {
inline const Endpoint<LoginBonusShowReq, LoginBonusShowRes> LoginBonusShow{"api/v1/login-bonus/show"};
inline const Endpoint<ReceiveLoginBonusReq, ReceiveLoginBonusRes> ReceiveLoginBonus{
    "api/v1/login-bonus/receive"};
inline const Endpoint<RandomLoginBonusReceiveReq, RandomLoginBonusReceiveRes> RandomLoginBonusReceive{
    "api/v1/random-login-bonus/basic"};
inline const Endpoint<RandomLoginBonusAddReq, RandomLoginBonusAddRes> RandomLoginBonusAdd{
    "api/v1/random-login-bonus/additional"};
}  // namespace Api
