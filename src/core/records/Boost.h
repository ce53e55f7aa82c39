#pragma once

// What special items do for a while after their use, by the ids of the items.
enum class Boost : int {
    DOUBLE_CROPS = 90002,
    DOUBLE_ANIMAL_PRODUCTS = 90003,
    FAST_KITCHENS = 90004,
    CHEAP_DELIVERIES = 90005
};
inline constexpr Boost BOOSTS[] = {Boost::DOUBLE_CROPS, Boost::DOUBLE_ANIMAL_PRODUCTS, Boost::FAST_KITCHENS,
                                   Boost::CHEAP_DELIVERIES};
