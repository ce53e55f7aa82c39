// Until the main screen provides these services, the shown counts equal the true ones.
#include "core/CountDirectory.h"
#include "core/services/ShownBalances.h"
#include "core/services/ShownPoints.h"
#include "core/services/ShownStock.h"

// Reads CountDirectory at each call and keeps no number of its own, which is why the Add methods
// of the base have nothing to do.
int ShownBalances::Coins() const { return CountDirectory::GetCoinCount(); }
int ShownBalances::Jewels() const { return CountDirectory::GetJewelCount(); }
int ShownBalances::Level() const { return CountDirectory::GetPlayerLevel(); }
int ShownPoints::Points() const { return CountDirectory::GetPointCount(); }
int ShownPoints::RecyclePoints() const { return CountDirectory::GetRecyclePointCount(); }
// Unlike ShownCounts::Item, which ignores its id and yields INVALID_COUNT, this looks up the count
// of the given item.
int ShownStock::Item(int itemId) const { return CountDirectory::GetItemCount(itemId); }
int ShownStock::Deco(int decoId) const { return CountDirectory::GetDecoCount(decoId); }
