#include "ui/popups/PopupManager.h"

#include "app/BackListener.h"
#include "core/services/TutorialState.h"
#include "engine/base/Fields.h"
#include "engine/system/Device.h"
#include "engine/touch/TextField.h"
#include "engine/touch/TouchInput.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/services/FarmView.h"

COMPONENT(PopupManager, Component)
FIELDS(PopupManager, popupParent, popupLayerTemplate, pauseUpdatingPopupQueue)
NAMES(PopupManager::LayerType, INVALID, DEFAULT, ANIMATION, MAX)

void PopupManager::OnCreated() {
    if (!CheckInstanceNull()) return;
    for (int i = 0; i < int(LayerType::MAX); ++i) layers.add(instantiate(popupLayerTemplate, popupParent));
}

void PopupManager::OnUpdate() {
    if (pauseUpdatingPopupQueue || BlockLayer::IsOn()) return;
    for (int i = layers.size(); i-- > 0;)
        if (layers[i]->UpdateQueuedPopups()) return;
}

Handle<Object> PopupManager::TemplateOf(const Type& popup) {
    if (auto found = findTemplate(popup.name)) return found;
    throw Error(std::string("there is no template for the popup ") + popup.name);
}

// ---- questions
List<Handle<UiPopupScript>> PopupManager::GetPopupList(LayerType layerType) const {
    List<Handle<UiPopupScript>> popups;
    for (auto& child : layers[int(layerType)]->object.children())
        if (auto popup = child->below<UiPopupScript>(); popup && !popup->IsClosing()) popups.add(popup);
    return popups;
}

Handle<UiPopupScript> PopupManager::GetTopPopup() const {
    Handle<UiPopupScript> top;
    for (auto& popup : GetPopupList(LayerType::DEFAULT))
        if (popup->IsInSight()) top = popup;
    return top;
}

Handle<UiPopupScript> PopupManager::FindPopup(const Func<bool(const Object&)>& test) const {
    for (auto& popup : GetPopupList(LayerType::DEFAULT))
        if (test(popup->object)) return popup;
    return nullptr;
}

void PopupManager::ShowPopup(Handle<UiPopupScript> popup, bool active) {
    if (popup) popup->object.show(active);
}

Handle<Object> PopupManager::GetTopPopupTransform() const {
    int count = popupParent->childCount();
    return count ? popupParent->child(count - 1) : nullptr;
}

int PopupManager::GetPopupCount() const { return UiPopupScript::popupCount; }
int PopupManager::GetPopupCountFromLayer(LayerType layerType) const {
    return layers[int(layerType)]->object.childCount();
}

bool PopupManager::CanOpenNonInteractivePopup(bool ignoreButtonPress, int allowedPopupCount,
                                              bool allowBlockLayer) const {
    if (!ignoreButtonPress && IsButtonPress()) return false;
    if (UiPopupScript::popupCount > allowedPopupCount) return false;
    if (!allowBlockLayer && BlockLayer::IsOn()) return false;
    if (service<FarmView>().IsShowingProfile()) return false;
    if (GetPopupCountFromLayer(LayerType::ANIMATION)) return false;
    // Stories keep popups away, except for the tutorial, in which the player reaches a new level.
    return !service<TutorialState>().IsDoingEvent() || service<TutorialState>().IsTutorial();
}

bool PopupManager::IsButtonPress() const {
    bool isPhone = device().platform == "Android" || device().platform == "iOS";
    Ref<Pointer> pointer = TouchInput::current().pointer(isPhone ? 0 : -1);  // first finger or mouse
    return pointer && pointer->pressed && pointer->pressed->get<UiButton>();
}

bool PopupManager::IsCalm() {
    constexpr double A_MOMENT = 0.8;
    return secondsUntouched() > A_MOMENT && !TextField::isAnyFocused();
}

// ---- closing
static void closeUnlessModal(const Object& child) {
    auto popup = child.get<UiPopupScript>();
    auto back = child.get<BackListener>();
    if (popup && popup->IsInSight() && !(back && back->isDisabled())) popup->Close();
}
void PopupManager::CloseAllNonModalPopups() {
    for (auto& layer : layers)
        for (auto& child : layer->object.children()) closeUnlessModal(*child);
}
void PopupManager::CloseWithThoseAbove(const UiPopupScript& popup) {
    int lowest = popup.object.index();
    for (auto& child : popup.object.parent()->children())
        if (child->index() >= lowest) closeUnlessModal(*child);
}
