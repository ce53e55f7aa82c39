#pragma once

#include <string>

#include "core/records/PresentType.h"
#include "core/tables/BaseHolder.h"

// One thing in a pack that new players may buy for money; the rows of a pack share its package id.
struct WelcomePackage {
    int id = 0;
    int package_id = 0;
    std::string product_id;
    PresentType present_type = PresentType::NONE;
    int present_id_in_type = 0;
    int count = 0;
};

class WelcomePackageHolder : public BaseHolder<WelcomePackageHolder, WelcomePackage> {
public:
    std::string FindProductId(int packageId) const;  // empty when there is no such pack
    List<std::string> FindUniqueProductIds() const { return products.Keys(); }
    List<Ref<WelcomePackage>> FindItemsByPackageId(int packageId) const;  // null when there is none
    List<Ref<WelcomePackage>> FindItemsByProductId(const std::string& productId) const;

private:
    void AfterLoadProcess() override;
    RowGroups<WelcomePackage> packages;
    RowGroups<WelcomePackage, std::string> products;
};
