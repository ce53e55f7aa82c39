#pragma once

#include "core/SingletonComponent.h"
#include "ui/popups/UiPopupLayer.h"
#include "ui/texts/UiIconTextPair.h"

class ReceivedOkPopupContent;
class UiOkPopup;
class UiPopupScript;
class UiYesNoPopup;

// Decides when a popup becomes visible: at once, or when it is its turn. The title and the main scene have
// one each, with a layer for dialogs and one for reward animations, which play before the next dialog opens.
// Nothing leaves the queue while input is blocked.
class PopupManager : public SingletonComponent<PopupManager> {
public:
    enum class LayerType { INVALID = -1, DEFAULT, ANIMATION, MAX };

    Handle<Object> popupParent;
    Handle<UiPopupLayer> popupLayerTemplate;
    bool pauseUpdatingPopupQueue = false;  // true: popups stay in the queue

    // With `displayOnTop` the popup opens at once, over all others of its layer; without, it waits until they
    // are closed.
    template <class T>
    Handle<T> CreatePopup(const Handle<T>& popupTemplate, bool displayOnTop,
                          LayerType layerType = LayerType::DEFAULT) {
        return layers[int(layerType)]->CreatePopup(popupTemplate, displayOnTop);
    }
    // Uses the template that has the same name as the component T.
    template <class T>
    Handle<T> CreatePopup(bool displayOnTop, LayerType layerType = LayerType::DEFAULT) {
        return CreatePopup(TemplateOf(typeOf<T>)->template get<T>(), displayOnTop, layerType);
    }

    List<Handle<UiPopupScript>> GetPopupList(LayerType layerType) const;  // including those that wait
    Handle<UiPopupScript> GetTopPopup() const;                            // the last dialog in sight
    template <class T>
    Handle<UiPopupScript> GetPopup() const {  // the first dialog of that kind, also while it waits
        return FindPopup([](const Object& popup) { return bool(popup.get<T>()); });
    }
    template <class T>
    void SetPopupActive(bool active) const {
        ShowPopup(GetPopup<T>(), active);
    }
    Handle<Object> GetTopPopupTransform() const;            // the uppermost layer
    int GetPopupCount() const;                              // those in sight
    int GetPopupCountFromLayer(LayerType layerType) const;  // including those that wait
    void CloseAllNonModalPopups();                          // a popup is modal if its back key is disabled
    // Closes a popup together with all above it, which it has led to: a question, or the way to more jewels.
    // Modal ones stay.
    static void CloseWithThoseAbove(const UiPopupScript& popup);

    // Whether a popup that the player hasn't asked for may open now.
    bool CanOpenNonInteractivePopup(bool ignoreButtonPress, int allowedPopupCount,
                                    bool allowBlockLayer) const;
    bool IsButtonPress() const;
    static bool IsCalm();  // the player isn't tapping or writing: a popup that opens isn't hit by chance

    // ---- The standard ones (PopupManagerStandard.cpp). All others come from their own folders.
    Handle<UiOkPopup> CreateOkPopup(const Action<>& okCallBack = {});
    Handle<UiYesNoPopup> CreateYesNoPopup(const Action<>& yesCallBack, const Action<>& noCallBack = {});
    Handle<UiYesNoPopup> CreateYesNoPopup(const std::string& title, const std::string& body,
                                          const Action<>& yesCallBack, const Action<>& noCallBack = {});
    Handle<ReceivedOkPopupContent> CreateReceivedOkPopupContent();  // for the body of an OK popup

    // ---- Lines of costs and contents (PopupManagerIconLines.cpp). Decos and items are pairs of id and
    // count.
    static UiIconTextPair::Data CreateItemPairCoinData(int count, bool countTextRed);
    static UiIconTextPair::Data CreateItemPairCoinData(const std::string& count, bool countTextRed);
    static UiIconTextPair::Data CreateItemPairJewelData(int count, bool countTextRed);
    static UiIconTextPair::Data CreateItemPairJewelData(const std::string& count, bool countTextRed);
    static UiIconTextPair::Data CreateItemPairDecoData(const List<int>& deco, bool showDecoName,
                                                       bool countTextRed);
    static UiIconTextPair::Data CreateItemPairItemData(const List<int>& item, bool countTextRed);
    static List<UiIconTextPair::Data> CreateItemPairItemDatas(const List<List<int>>& items,
                                                              bool countTextRed);

    void OnCreated() override;
    void OnUpdate() override;

private:
    static Handle<Object> TemplateOf(const Type& popup);
    Handle<UiPopupScript> FindPopup(const Func<bool(const Object&)>& test) const;
    static void ShowPopup(Handle<UiPopupScript> popup, bool active);
    List<Handle<UiPopupLayer>> layers;  // by LayerType
};
