/*
 * Answers with the true counts from CountDirectory for as long as no main screen overrides these
 * methods. Items and decos yield INVALID_COUNT whatever the id, so a caller must not take that for
 * a stock.
 */
#include "core/services/ShownCounts.h"

#include "core/CountDirectory.h"

int ShownCounts::Coins() const { return CountDirectory::GetCoinCount(); }
int ShownCounts::Jewels() const { return CountDirectory::GetJewelCount(); }
int ShownCounts::Level() const { return CountDirectory::GetPlayerLevel(); }
int ShownCounts::Points() const { return CountDirectory::GetPointCount(); }
int ShownCounts::RecyclePoints() const { return CountDirectory::GetRecyclePointCount(); }
int ShownCounts::Item(int) const { return CountDirectory::INVALID_COUNT; }
int ShownCounts::Deco(int) const { return CountDirectory::INVALID_COUNT; }
