#pragma once

#include "engine/scene/Component.h"
#include "ui/lists/ObjectPlacer.h"

class ScrollGroup;
class ScrollGroupDrawManager;

// The entries of a long scrolling list, all of one size: lays them out in rows, filters and sorts them, and
// packs them into scroll groups. They may stand in several bands, one below the other. Add all of them first
// and refresh the layout once.
class ScrollGroupContentManager : public Component {
public:
    using Test = Func<bool(const Object& entry)>;

    int numBands = 1;
    int numObjectsPerGroup = 12;
    Vec2 spacing;
    float topPadding = 0, leftPadding = 0;
    ObjectPlacer::HAlign hAlign = ObjectPlacer::HAlign::LEFT;
    Handle<Object> scrollGroupTemplate, rowDividerTemplate;
    List<Handle<Object>> groupDividerTemplates;  // the first goes between the first two bands

    Test checkDoNotLayout = [](const Object& entry) { return !entry.shown(); };  // entries that take no place
    Func<void(const List<Handle<Object>>& entries)> AlternativeLayoutFunction;  // replaces the layout in rows

    void Init(int bands);  // forgets the entries and begins with so many empty bands
    Handle<Object> content() const;
    void AddObject(Handle<Object> entry, bool refreshLayout = false) {
        AddObjectAtIndex(0, entry, refreshLayout);
    }
    // Adds the entry at the band's end or, with an `index`, at that place in the band.
    void AddObjectAtIndex(int band, Handle<Object> entry, bool refreshLayout = false);
    void AddObjectAtIndex(int band, Handle<Object> entry, int index, bool refreshLayout = false);
    // What is removed stands under its new parent from then on. Without one it hides, until it is added
    // again.
    void RemoveObject(Handle<Object> entry, Handle<Object> newParent = {});
    bool RemoveObject(int band, Handle<Object> entry, Handle<Object> newParent = {});
    Handle<Object> RemoveObjectAtIndex(int band, int index, Handle<Object> newParent = {});
    void DestroyObjects(int band);               // all in the band; refresh the layout afterwards
    void DivideLooseContentsIntoScrollGroups();  // takes in whatever the content has

    List<Handle<Object>> GetObjectList(int band = 0) const { return bands()[band].objects; }
    bool Contains(int band, Handle<Object> entry) const { return GetObjectList(band).has(entry); }
    void ShowOnlyObjectsThatPass(const Test& test);  // null shows all
    void ScrollToTop();                              // for when the player has asked for other entries
    void Sort(int band, const Func<bool(const Object& first, const Object& second)>& comesBefore);
    void RefreshLayoutAndScrollGroups(int startIndex = 0) { RefreshLayoutAndScrollGroups(0, startIndex); }
    void RefreshLayoutAndScrollGroups(int band, int startIndex);  // from this entry on
    bool isNotShowingAnything() const { return isEmpty; }         // as of the last refresh
    int numObjectsShowing() const;
    float freeRoom() const;  // the height that is left below the rows

private:
    struct ObjectGroup {  // a band
        List<Handle<Object>> objects, dividers;
        List<Handle<ScrollGroup>> scrollGroups;
        int columns = 1, numPlaced = 0, numActiveRows = 0;
        float vertOffset = 0, height = 0;
    };
    const List<ObjectGroup>& bands() const;  // created when first used: a list may be filled before it starts
    Handle<ScrollGroupDrawManager> drawManager() const;
    void CalcObjectGroupOffsets();
    void PlaceObjects(ObjectGroup& band, int startIndex);
    void PlaceRowDividers(ObjectGroup& band);
    void PlaceGroupDividers();
    void RefreshObjectScrollGroupAssignment(ObjectGroup& band);

    List<ObjectGroup> objectGroups;
    List<Handle<Object>> groupDividers;  // by the gap they stand in; none where the lower band is empty
    Test CheckShow;
    bool isEmpty = false;
};
