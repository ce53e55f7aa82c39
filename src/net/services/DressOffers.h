#pragma once

#include "engine/base/List.h"
#include "engine/base/Service.h"

// Fetches what the server offers: dresses as presents, and lower prices for rented ones.
struct DressOffers {
    virtual ~DressOffers() = default;
    virtual void FetchDressPresent(const List<int>& /*ids*/) {}
    virtual void FetchDressRentalPromotionData() {}
};
