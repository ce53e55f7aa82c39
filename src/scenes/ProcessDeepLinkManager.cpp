#include "scenes/ProcessDeepLinkManager.h"

#include "app/AssetBundleManager.h"
#include "core/services/TutorialState.h"
#include "engine/base/Fields.h"
#include "engine/base/Random.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Device.h"
#include "engine/touch/TextField.h"
#include "scenes/services/LinkTargets.h"
#include "ui/popups/PopupManager.h"

COMPONENT(ProcessDeepLinkManager, Component)

const ProcessDeepLinkManager::Target ProcessDeepLinkManager::targets[] = {
    {"trade-shop-tab", &LinkTargets::GotoTradeShop, false},
    {"picnic-event", &LinkTargets::ShowPicnicEventPopup, true},
    {"mailbox", &LinkTargets::ShowInboxPopup, true},
    {"jewel-shop", &LinkTargets::GotoJewelShop, false},
    {"prod-event", &LinkTargets::ShowProdEventPopup, true},
    {"special-shop-tab", &LinkTargets::GotoSpecialShop, false},
    {"dress-shop-tab", &LinkTargets::GotoDressUpShop, false},
    {"notice", &LinkTargets::ShowNoticePopup, true},
    {"jewel-daily-shop-tab", &LinkTargets::GotoDailyAndJewelShop, false},
    {"lottery-tab", &LinkTargets::GotoLotteryShop, false}};

void ProcessDeepLinkManager::OnCreated() {
    SingletonComponent::OnCreated();
    onDeepLink.add({this, [this](std::string url) { onDeepLinkActivated(url); }});
}

// The target's name stands between the first question mark and the next one, if there is one.
const ProcessDeepLinkManager::Target* ProcessDeepLinkManager::Find(const std::string& url) {
    std::size_t mark = url.find('?');
    if (mark == url.npos) return nullptr;
    std::string name = url.substr(mark + 1, url.find('?', mark + 1) - mark - 1);
    for (const Target& each : targets)
        if (name == each.name) return &each;
    return nullptr;
}

bool ProcessDeepLinkManager::CanShow(const Target& target) {
    if (sceneName() != "MainScene" || service<TutorialState>().IsTutorial()) return false;
    if (!AssetBundleManager::AreAllAssetsLoaded()) return false;
    if (target.open == &LinkTargets::ShowProdEventPopup && !service<LinkTargets>().IsProdEventOn())
        return false;
    return !target.isPopup || PopupManager::Instance()->CanOpenNonInteractivePopup(true, 0, true);
}

void ProcessDeepLinkManager::onDeepLinkActivated(const std::string& url) {
    deeplinkURL = url;
    const Target* target = Find(url);
    if (target && CanShow(*target)) (service<LinkTargets>().*target->open)();
}

void ProcessDeepLinkManager::OnUpdate() {
    if (!device().development || !keyPressed("D") || TextField::isAnyFocused()) return;
    const Target& any = targets[randomInt(0, int(std::size(targets)))];
    onDeepLinkActivated("pomu-farm://show?" + std::string(any.name));
}
