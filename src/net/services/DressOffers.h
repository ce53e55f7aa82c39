#pragma once

#include "engine/base/List.h"
#include "engine/base/Service.h"

// Dresses that are given or lent for a while, which fetch their own news.
struct DressOffers {
    virtual ~DressOffers() = default;
    virtual void FetchDressPresent(const List<int>& /*ids*/) {}
    virtual void FetchDressRentalPromotionData() {}
};
