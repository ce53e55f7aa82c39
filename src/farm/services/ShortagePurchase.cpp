#include "farm/services/ShortagePurchase.h"

#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

void ShortagePurchase::Offer(const Map<int, int>& items, int coins, const Action<>&, const Func<bool()>&) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::string missing;
    auto add = [&](const std::string& name, int count) {
        missing += (missing.empty() ? "" : "\n") + name + " x " + formatAmount(count);
    };
    for (const auto& [id, count] : items) add(texts.GetItemName(id), count);
    if (coins) add(texts.GetText("common_coin"), coins);
    auto popup = PopupManager::Instance()->CreateOkPopup();
    popup->SetTitleFromKey("farm_title_expansion_failed");
    popup->SetBodyText(texts.GetText("popup_insufficient_status_title", missing));
}
