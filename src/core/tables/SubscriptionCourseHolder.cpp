#include "core/tables/SubscriptionCourseHolder.h"

#include "engine/base/Fields.h"

FIELDS(SubscriptionCourse, id, product_id, all_collectable_count, added_secret_field_id, first_time_bonus_id,
       subscription_point)
FIELDS(SubscriptionCourseHolder, rows)

std::string SubscriptionCourseHolder::FindProductId(int courseId) const {
    Ref<SubscriptionCourse> course = FindById(courseId);
    return course ? course->product_id : "";
}

List<std::string> SubscriptionCourseHolder::FindUniqueProductIds() const {
    List<std::string> ids;
    for (auto [id, course] : products) ids.add(id);
    return ids;
}

void SubscriptionCourseHolder::AfterLoadProcess() {
    IndexById();
    products = IndexBy(&SubscriptionCourse::product_id);
}
