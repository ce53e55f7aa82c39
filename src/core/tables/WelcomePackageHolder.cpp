/*
 * Groups the package rows by package id and by product id once they are loaded, and answers the
 * lookups from those groups. AfterLoadProcess has to run first, since the lookups read only what
 * it built.
 */
#include "core/tables/WelcomePackageHolder.h"

#include "engine/base/Fields.h"

FIELDS(WelcomePackage, id, package_id, product_id, present_type, present_id_in_type, count)
FIELDS(WelcomePackageHolder, rows)

std::string WelcomePackageHolder::FindProductId(int packageId) const {
    Ref<WelcomePackage> row = packages.First(packageId);
    return row ? row->product_id : "";
}

// First is checked beforehand so that an unknown id gives null.
List<Ref<WelcomePackage>> WelcomePackageHolder::FindItemsByPackageId(int packageId) const {
    return packages.First(packageId) ? packages.Get(packageId) : nullptr;
}

List<Ref<WelcomePackage>> WelcomePackageHolder::FindItemsByProductId(const std::string& productId) const {
    return products.First(productId) ? products.Get(productId) : nullptr;
}

void WelcomePackageHolder::AfterLoadProcess() {
    IndexById();
    packages = GroupBy(&WelcomePackage::package_id);
    products = GroupBy(&WelcomePackage::product_id);
}
