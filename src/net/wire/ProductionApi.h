/*
 * Declares the messages for facilities and their products, and binds them to paths in Endpoint
 * constants. A facility goes through create, perhaps shorten, and complete; after that, animals
 * and kitchens have parallel calls to start, shorten, take and expand. Starting and shortening
 * answer with a ProductionRes, while taking and expanding answer with a plain ApiResponse.
 * Requests stamp the player's id, and where present the default digest or time, at construction,
 * so they describe that moment and not the moment of sending.
 */
#pragma once

#include "engine/base/List.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

struct ProductionAnimalEntity;
struct ProductionData;
struct ProductionFacilityData;
struct ProductionKitchenEntity;
struct ProductionSlot;
struct ProductionTreeData;
struct ProductionTreeEntity;
struct TileEntity;

// Facilities: building, buying and grading them, what they make, and the room in the warehouse. A facility is
// named by the cell on which it stands.

struct StartBuildFacilityReq {
    int prodBaseId = 0;  // nothing reads it
    int x = 0, y = 0;
    int userId = Now::UserId();
    // Starts at 0, so the caller sets it; the response has its own start and end times.
    std::int64_t buildStartTime = 0;
};
struct StartBuildFacilityRes : ApiResponse {
    std::int64_t buildEndTime = 0, buildStartTime = 0;
    bool completed = false;
    int decoId = 0;
    int grade = 0;
    int x = 0, y = 0;
};
struct ShortenBuildFacilityReq {
    std::string updatedStatus = Now::Digest();
    int x = 0, y = 0;
    std::int64_t shortenedAt = 0;
    int userId = Now::UserId();
};
// Has the same fields as StartBuildFacilityRes except for `grade`.
struct ShortenBuildFacilityRes : ApiResponse {
    std::int64_t buildEndTime = 0, buildStartTime = 0;
    bool completed = false;
    int decoId = 0;
    int x = 0, y = 0;
};
// Sends just the cell and the `userId` of ApiRequest, with neither a time nor a digest.
struct CompleteBuildFacilityReq : ApiRequest {
    int x = 0, y = 0;
};
struct FacilityBuyReq {
    int decoId = 0;
    // Evaluated for each new request; a request that is built early carries the digest of that
    // earlier moment.
    std::string updatedStatus = Now::Digest();
    int userId = Now::UserId();
};
struct FunctionUpGradesReq {
    int grade = 0;  // the new one
    std::string updatedStatus = Now::Digest();
    int userID = Now::UserId();
    int x = 0, y = 0;
};
// Asks for a facility that a level brings, if the player has none in stock or on the farm.
struct DecosAddProductionReq : UpdatedStatusRequest {
    int decoId = 0;
};
struct DecosAddProductionRes : ApiResponse {
    bool isAdded = false;
};

// What a facility makes after the change.
struct ProductionRes : ApiResponse {
    List<int> showcaseItems;
    List<Ref<ProductionSlot>> slots;
    int x = 0, y = 0;
};

struct StartProductionItemAnimalReq : ApiRequest {
    // Several slots can be started by one request, whereas ShortenProductionAnimalReq names a
    // single slot.
    List<int> slotIndexes;
    int x = 0, y = 0;
    // The spelling is part of the member's name, which the FIELDS list repeats, so a change here
    // has to be made there too.
    std::int64_t productionStratTime = Now::Time();
};
struct ShortenProductionAnimalReq : UpdatedStatusRequest {
    int slotIndex = 0;
    int x = 0, y = 0;
    // Unlike the start and take times, this isn't stamped by default; without the caller it stays
    // 0.
    std::int64_t shortenedAt = 0;
};
struct TakeProductionItemAnimalReq : UpdatedStatusRequest {
    std::int64_t acquiredAt = Now::Time();
    // Animal products are taken by number, while kitchen products are named by their places in the
    // showcase.
    int count = 0;
    int x = 0, y = 0;
};
struct ExpandProductionSlotAnimalReq {
    std::string updatedStatus = Now::Digest();
    int x = 0, y = 0;
    int userId = Now::UserId();
};

// Names the item to make, which the request for animals doesn't.
struct StartProductionItemKitchenReq : UpdatedStatusRequest {
    int itemId = 0;
    int x = 0, y = 0;
    bool isSpecialItemActive = false;  // a special item speeds up kitchens
    std::int64_t productionStratTime = Now::Time();
};
// Has no slot index, unlike the request for animals: the cell alone says what is shortened.
struct ShortenProductionKitchenReq : UpdatedStatusRequest {
    int x = 0, y = 0;
    std::int64_t shortenedAt = 0;
};
struct TakeProductionItemKitchenReq : UpdatedStatusRequest {
    std::int64_t acquiredAt = Now::Time();
    std::int64_t prodEventAcquiredAt = 0;  // when the first of these items was taken
    int prodEventPoint = 0;                // 0 without a festival
    // One request can take several items, each named by its index in the showcase.
    List<int> showcaseIndexes;
    int x = 0, y = 0;
};
struct ExpandProductionSlotKitchenReq {
    std::string updatedStatus = Now::Digest();
    int x = 0, y = 0;
    int userId = Now::UserId();
};

// A subscription finishes at once whatever is being made on the farm.
struct AllBeCollectableReq : ApiRequest {
    // Starts at 0 like `courseId`, so the caller sets both.
    std::int64_t receivedAt = 0;
    int courseId = 0;
};
// Brings the state back in four parts, one for each kind of production, and each Ref may be null
// until the response fills it.
struct AllBeCollectableRes : ApiResponse {
    Ref<ProductionAnimalEntity> animalItems;
    Ref<TileEntity> fieldItems;
    Ref<ProductionKitchenEntity> kitchenItems;
    Ref<ProductionTreeEntity> treeItems;
};

struct ExpandWarehouseReq {
    std::string updatedStatus = Now::Digest();
    // With 10 of an item in stock and 3 spent on the expansion, consumedItemAmount is 3 and
    // itemCountResult is 7.
    int consumedItemAmount = 0, consumedItemID = 0;
    int itemCountResult = 0;  // what is left of that item
    int userId = Now::UserId();
};
// Spends no item, so it carries neither a digest nor amounts, just the time of watching.
struct WarehouseExpandByMovieReq {
    int userId = Now::UserId();
    std::int64_t watchTime = Now::Time();
};
struct WarehouseExpandByMovieRes : ApiResponse {
    std::int64_t lastWatchTime = 0;
    int watchCount = 0;
};

// Serves the four show endpoints for animals, kitchens, trees and facilities; the endpoint decides
// which list comes back.
struct GetProductionListReq {
    int userId = Now::UserId();
};
// Animals and kitchens share this type, while trees and facilities have responses with element
// types of their own.
struct GetProductionListRes : ApiResponse {
    List<Ref<ProductionData>> items;
};
struct GetProductionTreeListRes : ApiResponse {
    List<Ref<ProductionTreeData>> items;
};
struct GetProductionFacilityListRes : ApiResponse {
    List<Ref<ProductionFacilityData>> productionFacilities;
};

namespace Api {
inline const Endpoint<StartBuildFacilityReq, StartBuildFacilityRes> StartBuildFacility{
    "api/v1/productions/facilities/create"};
inline const Endpoint<ShortenBuildFacilityReq, ShortenBuildFacilityRes> ShortenBuildFacility{
    "api/v1/productions/facilities/shorten"};
inline const Endpoint<CompleteBuildFacilityReq, ApiResponse> CompleteBuildFacility{
    "api/v1/productions/facilities/complete"};
inline const Endpoint<FacilityBuyReq, ApiResponse> FacilityBuy{"api/v1/productions/facilities/buy"};
inline const Endpoint<FunctionUpGradesReq, ApiResponse> FunctionUpGrades{
    "api/v1/productions/facilities/gradeup"};
inline const Endpoint<DecosAddProductionReq, DecosAddProductionRes> DecosAddProduction{
    "api/v1/decos/add/production"};

// Start, shorten and take are marked isDoneOffline for animals, but expanding a slot isn't.
inline const Endpoint<StartProductionItemAnimalReq, ProductionRes> StartProductionItemAnimal{
    "api/v1/productions/animals/start", {.isDoneOffline = true}};
inline const Endpoint<ShortenProductionAnimalReq, ProductionRes> ShortenProductionAnimal{
    "api/v1/productions/animals/shorten", {.isDoneOffline = true}};
inline const Endpoint<TakeProductionItemAnimalReq, ApiResponse> TakeProductionItemAnimal{
    "api/v1/productions/animals/acquire", {.isDoneOffline = true}};
inline const Endpoint<ExpandProductionSlotAnimalReq, ApiResponse> ExpandProductionSlotAnimal{
    "api/v1/productions/animals/expand"};

// For kitchens, only start and shorten are marked isDoneOffline; taking and expanding keep the
// default options.
inline const Endpoint<StartProductionItemKitchenReq, ProductionRes> StartProductionItemKitchen{
    "api/v1/productions/kitchens/start", {.isDoneOffline = true}};
inline const Endpoint<ShortenProductionKitchenReq, ProductionRes> ShortenProductionKitchen{
    "api/v1/productions/kitchens/shorten", {.isDoneOffline = true}};
inline const Endpoint<TakeProductionItemKitchenReq, ApiResponse> TakeProductionItemKitchen{
    "api/v1/productions/kitchens/acquire"};
inline const Endpoint<ExpandProductionSlotKitchenReq, ApiResponse> ExpandProductionSlotKitchen{
    "api/v1/productions/kitchens/expand"};

inline const Endpoint<AllBeCollectableReq, AllBeCollectableRes> AllBeCollectable{
    "api/v1/productions/all-be-collectable"};
inline const Endpoint<ExpandWarehouseReq, ApiResponse> ExpandWarehouse{"api/v1/items/warehouse/expand"};
inline const Endpoint<WarehouseExpandByMovieReq, WarehouseExpandByMovieRes> WarehouseExpandByMovie{
    "api/v1/items/warehouse/expand-by-movie"};

inline const Endpoint<GetProductionListReq, GetProductionListRes> GetProductionAnimalList{
    "api/v1/productions/animals/show"};
inline const Endpoint<GetProductionListReq, GetProductionListRes> GetProductionKitchenList{
    "api/v1/productions/kitchens/show"};
inline const Endpoint<GetProductionListReq, GetProductionTreeListRes> GetProductionTreeList{
    "api/v1/productions/trees/show"};
inline const Endpoint<GetProductionListReq, GetProductionFacilityListRes> GetProductionFacilityList{
    "api/v1/productions/facilities/show"};
}  // namespace Api
