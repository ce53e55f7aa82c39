#include "ui/lists/ScrollGroupContentManager.h"

#include <algorithm>

#include "app/RectTransformExtensions.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "engine/touch/ScrollView.h"
#include "ui/lists/ScrollGroup.h"
#include "ui/lists/ScrollGroupDrawManager.h"

COMPONENT(ScrollGroupContentManager, Component)
FIELDS(ScrollGroupContentManager, numBands, numObjectsPerGroup, spacing, topPadding, leftPadding, hAlign,
       scrollGroupTemplate, rowDividerTemplate, groupDividerTemplates)

Handle<ScrollGroupDrawManager> ScrollGroupContentManager::drawManager() const {
    return object.get<ScrollGroupDrawManager>();
}
Handle<Object> ScrollGroupContentManager::content() const { return object.get<ScrollView>()->content; }

void ScrollGroupContentManager::Init(int bands) {
    objectGroups = {};
    numBands = bands;
}
const List<ScrollGroupContentManager::ObjectGroup>& ScrollGroupContentManager::bands() const {
    while (objectGroups.size() < numBands) objectGroups.add({});
    return objectGroups;
}

// ---- entries
void ScrollGroupContentManager::AddObjectAtIndex(int band, Handle<Object> entry, bool refreshLayout) {
    AddObjectAtIndex(band, entry, bands()[band].objects.size(), refreshLayout);
}

void ScrollGroupContentManager::AddObjectAtIndex(int band, Handle<Object> entry, int index,
                                                 bool refreshLayout) {
    const List<Handle<Object>>& objects = bands()[band].objects;
    index = std::clamp(index, 0, objects.size());
    if (!entry->parent()) {
        entry->setParent(content());
        entry->show();
    }
    objects.insert(index, entry);
    if (CheckShow) entry->show(CheckShow(*entry));
    if (refreshLayout) RefreshLayoutAndScrollGroups(band, index);
}

void ScrollGroupContentManager::RemoveObject(Handle<Object> entry, Handle<Object> newParent) {
    for (int band = 0; band < bands().size(); ++band) RemoveObject(band, entry, newParent);
}

bool ScrollGroupContentManager::RemoveObject(int band, Handle<Object> entry, Handle<Object> newParent) {
    return bool(RemoveObjectAtIndex(band, bands()[band].objects.indexOf(entry), newParent));
}

Handle<Object> ScrollGroupContentManager::RemoveObjectAtIndex(int band, int index, Handle<Object> newParent) {
    const List<Handle<Object>>& objects = bands()[band].objects;
    if (index < 0 || index >= objects.size()) return nullptr;
    Handle<Object> entry = objects[index];
    objects.removeAt(index);
    entry->setParent(newParent, true);
    if (!newParent) entry->hide();
    RefreshLayoutAndScrollGroups(band, index);
    return entry;
}

void ScrollGroupContentManager::DestroyObjects(int band) {
    for (auto& entry : GetObjectList(band)) destroyNow(entry);
    GetObjectList(band).clear();
}

void ScrollGroupContentManager::DivideLooseContentsIntoScrollGroups() {
    for (auto& child : content()->children())
        if (!child->get<ScrollGroup>()) AddObject(child);
    RefreshLayoutAndScrollGroups();
}

void ScrollGroupContentManager::ShowOnlyObjectsThatPass(const Test& test) {
    CheckShow = test;
    for (ObjectGroup& band : bands())
        for (auto& entry : band.objects) entry->show(!CheckShow || CheckShow(*entry));
    RefreshLayoutAndScrollGroups();
}

void ScrollGroupContentManager::ScrollToTop() {
    auto scroll = object.get<ScrollView>();
    scroll->stop();
    scroll->setProgress({0, 1});
}

void ScrollGroupContentManager::Sort(int band, const Func<bool(const Object&, const Object&)>& comesBefore) {
    bands()[band].objects.sort(
        [&](const Handle<Object>& a, const Handle<Object>& b) { return comesBefore(*a, *b); });
    RefreshLayoutAndScrollGroups(band, 0);
}

int ScrollGroupContentManager::numObjectsShowing() const {
    int all = 0;
    for (const ObjectGroup& band : bands()) all += band.numPlaced;
    return all;
}

float ScrollGroupContentManager::freeRoom() const {
    float lowest = 0;
    for (const ObjectGroup& band : bands())
        if (band.numPlaced) lowest = std::max(lowest, band.height - band.vertOffset);
    return object.rect().size.y - lowest;
}

// ---- layout
void ScrollGroupContentManager::RefreshLayoutAndScrollGroups(int from, int startIndex) {
    for (int i = from; i < bands().size(); ++i) {
        ObjectGroup& band = bands()[i];
        for (int gone = band.objects.size(); gone-- > 0;)
            if (!band.objects[gone]) band.objects.removeAt(gone);
        CalcObjectGroupOffsets();
        PlaceObjects(band, i == from ? startIndex : 0);
        PlaceRowDividers(band);
        RefreshObjectScrollGroupAssignment(band);
    }
    PlaceGroupDividers();
    isEmpty = !numObjectsShowing();
    drawManager()->AdjustContentPanelSize();
}

void ScrollGroupContentManager::CalcObjectGroupOffsets() {
    float top = -topPadding;
    for (int i = 0; i < bands().size(); ++i) {
        bands()[i].vertOffset = top;
        top -= bands()[i].height + spacing.y;
        if (groupDividerTemplates && i < groupDividerTemplates.size())
            top -= groupDividerTemplates[i]->rect().size.y;
    }
}

void ScrollGroupContentManager::PlaceObjects(ObjectGroup& band, int startIndex) {
    if (AlternativeLayoutFunction) {
        AlternativeLayoutFunction(band.objects);
        band.numPlaced = 0;
        for (auto& entry : band.objects) band.numPlaced += !checkDoNotLayout(*entry);
        return;
    }
    Object& into = *content();
    band.numPlaced = ObjectPlacer::LayoutUniformObjectsInRows(
        into, spacing, {leftPadding, band.vertOffset}, hAlign, band.objects, startIndex, checkDoNotLayout);
    band.numActiveRows = 0;
    band.height = -spacing.y;  // for an empty band: cancels the spacing after it
    if (!band.numPlaced) return;
    Vec2 size = ObjectPlacer::CalcSize(*band.objects[0]);
    band.columns = ObjectPlacer::CalcNumPerRow(into.rect().size.x, spacing.x, size.x);
    band.numActiveRows = (band.numPlaced + band.columns - 1) / band.columns;
    band.height += (size.y + spacing.y) * float(band.numActiveRows);
}

void ScrollGroupContentManager::PlaceRowDividers(ObjectGroup& band) {
    if (!rowDividerTemplate) return;
    int wanted = std::max(band.numActiveRows - 1, 0);
    while (band.dividers.size() > wanted) {
        destroyNow(band.dividers[wanted]);
        band.dividers.removeAt(wanted);
    }
    while (band.dividers.size() < wanted) band.dividers.add(instantiate(rowDividerTemplate, content()));
    if (!wanted) return;
    float rowHeight = ObjectPlacer::CalcSize(*band.objects[0]).y + spacing.y;
    for (int row = 0; row < wanted; ++row)
        RectTransformExtensions::SetAnchoredPosRelativeTo(
            {rowDividerTemplate->position.x, band.vertOffset + spacing.y / 2 - float(row + 1) * rowHeight},
            *band.dividers[row], *content());
}

void ScrollGroupContentManager::PlaceGroupDividers() {
    if (!groupDividerTemplates) return;
    for (int gap = 0; gap + 1 < bands().size(); ++gap) {
        const ObjectGroup& below = bands()[gap + 1];
        if (groupDividers.size() <= gap) groupDividers.add({});
        Handle<Object>& divider = groupDividers[gap];
        if (!below.numActiveRows) {
            destroyNow(divider);
            continue;
        }
        if (!divider) divider = instantiate(groupDividerTemplates[gap], content());
        divider->position = {0, below.vertOffset + (spacing.y + divider->rect().size.y) / 2};
    }
}

// ---- packing
void ScrollGroupContentManager::RefreshObjectScrollGroupAssignment(ObjectGroup& band) {
    auto groupOf = [&](int place) {
        int index = place / numObjectsPerGroup;
        while (band.scrollGroups.size() <= index) {
            auto made = instantiate(scrollGroupTemplate, content());
            made->layer = object.layer;
            band.scrollGroups.add(made->get<ScrollGroup>());
        }
        return band.scrollGroups[index];
    };
    int place = 0;
    for (auto& entry : band.objects)
        if (!checkDoNotLayout(*entry))
            groupOf(place++)->AddObject(entry);
        else if (entry->parent() != content())
            entry->setParent(content(), true);
    for (int row = 0; row < band.dividers.size(); ++row)
        groupOf((row + 1) * band.columns - 1)->AddObject(band.dividers[row]);

    for (int i = band.scrollGroups.size(); i-- > 0 && !band.scrollGroups[i]->numObjects();) {
        destroyNow(band.scrollGroups[i]->object);
        band.scrollGroups.removeAt(i);
    }
    for (auto& group : band.scrollGroups) group->RefreshDimensionsAndPosition();
}
