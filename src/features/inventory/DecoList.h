#pragma once

#include "core/GameEvent.h"
#include "engine/base/Color.h"
#include "engine/base/Set.h"
#include "engine/scene/Routine.h"
#include "features/inventory/DecoDisplaySortType.h"
#include "features/inventory/ShownCounts.h"

class BadgeCount;
class Image;
class ScrollGroupContentManager;
class Text;
class ThingPanels;
class UIItemAreaUnobtainedDecoIcon;
class UiButton;
class UiItemAreaDecoItemIcon;

// The list of decos: first those that the player has or had, then those still to find, and last those still
// to find that the lottery can bring.
class DecoList : public Component {
public:
    Handle<ScrollGroupContentManager> list;
    Handle<ThingPanels> panels;
    Handle<UiItemAreaDecoItemIcon> decoIcon;
    Handle<UIItemAreaUnobtainedDecoIcon> unobtainedDecoIcon;
    Handle<Text> category, sortLabel, empty;
    Handle<UiButton> favoriteFilterButton, recycleFilterButton;
    Handle<Image> sheet;
    Color recycleColor;  // of `sheet` in recycle mode
    Ref<BadgeCount> numNewDecosBadgeCount, numDecosCanArrangeBadgeCount;
    Ref<GameEventIntInt> onUIDecoCountChange;  // with the new count

    int GetCount(int decoId) const { return shownCounts.Get(decoId); }
    Handle<UiItemAreaDecoItemIcon> FindIcon(int decoId) const;  // only decos that the player has or had
    bool IsFromLottery(int decoId) const;  // true only for decos that the player never had
    bool IsRecycleMode() const { return recycling.running(); }

    // ---- What UiDecoSortPopup sets
    DecoDisplaySortType GetCurrentDecoSortType() const { return decoSortType; }
    void SortDeco(const DecoDisplaySortType& type);
    Set<int> filteredDecoLinkCharaIds;  // a deco must please all of them
    bool newDecoFilterEnabled = false;

    void ShowFromTop();  // after a filter has changed
    void RefreshDecoListFilter();
    void CatchUp();  // shows the true counts; call it when no icons are flying

    void ColorSheet(bool isOpen);  // `isOpen`: this list is shown; all lists share the sheet
    void OnDecoCategorySetDown(int category);
    void OnDecoSortButtonClicked();
    void OnFavoriteFilterButtonClicked();
    void OnRecycleFilterButtonClicked();
    void OnEventAddToUIDecoCount(int decoId, int amount);
    void OnEventLevelUpPopupClose(int level, int);
    void OnDecoRankUp(int originDecoId, int rank);
    void OnAssetBundlesLoaded();

    void OnCreated() override;

private:
    enum Band { OBTAINED, UNOBTAINED, LOTTERY_SPECIAL };
    bool IsFiltered() const;
    void AddObtained(int decoId, int count);
    void AddUnobtained(Band band, int decoId);
    void AddUnobtainedDecosToDecoList();
    void Obtain(int decoId, int count);
    void RemoveObtained(int decoId);
    Handle<Object> FindUnobtained(int decoId) const;
    void Sort(Band band);
    bool DecoVisible(int decoId) const;
    void ShowCategory();
    void OnDecoIconClick(int decoId);
    void OnUnobtainedIconClick(int decoId);
    void RefreshBadges();
    Routine AlternateRankAndPoints();
    void ShowRecyclePoints(float part);

    ShownCounts shownCounts{{}};
    Map<int, Handle<UiItemAreaDecoItemIcon>> icons;
    DecoDisplaySortType decoSortType;
    int decoCategoryFilterType = 0;  // a DecoType; 0: all
    bool isFavoriteFilterOn = false;
    Routine recycling;
};
