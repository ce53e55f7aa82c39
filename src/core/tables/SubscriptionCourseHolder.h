#pragma once

#include <string>

#include "core/tables/BaseHolder.h"

// A subscription that the store sells, and what it brings: uses of collect-all and clovers each day, a flower
// bed, and a deco the first time.
struct SubscriptionCourse {
    int id = 0;
    std::string product_id;
    int all_collectable_count = 0;
    int added_secret_field_id = 0;
    int first_time_bonus_id = 0;
    int subscription_point = 0;
};

class SubscriptionCourseHolder : public BaseHolder<SubscriptionCourseHolder, SubscriptionCourse> {
public:
    Ref<SubscriptionCourse> FindByProductId(const std::string& productId) const {
        return products.get(productId);
    }
    std::string FindProductId(int courseId) const;  // empty when there is no such course
    List<std::string> FindUniqueProductIds() const;

private:
    void AfterLoadProcess() override;
    Map<std::string, Ref<SubscriptionCourse>> products;
};
