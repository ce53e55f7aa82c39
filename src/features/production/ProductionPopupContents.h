#pragma once

#include "core/Workshop.h"
#include "engine/base/Color.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "engine/touch/Touchable.h"

class DragIcon;
class Image;
class ProductionCompleteIcon;
class ProductionDecoObject;
class ProductionItemIcon;
class ShortenAllItemsButton;
struct Sprite;

// What the popup of a facility holds: a kitchen or an animal house. One finger runs it. It lifts what can be
// made and carries it to where it is made; what is ready, it collects by touching it or sweeping over it. All
// that it does in one go is told to the server when it leaves the screen.
class ProductionPopupContents : public Touchable {
public:
    Handle<Image> character;
    Handle<Object> completeArea, productionItemArea;  // the showcase, and what can be made
    Handle<Object> dragHint;                          // for whoever only taps what can be made
    Handle<Object> cellTemplate;
    Handle<ProductionCompleteIcon> completeIconTemplate;
    Handle<ProductionItemIcon> productionItemTemplate;
    Handle<DragIcon> dragIconTemplate;
    Handle<Image> fallItemIconTemplate;
    Handle<ShortenAllItemsButton> shortenAllItemsButton;

    virtual void SetUp(const Handle<ProductionDecoObject>& its);
    void ClosePopup() { Report(); }
    virtual void OnLevelChange() {}
    void OnDestroyed() override;

    bool Takes(Kind kind) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnUpdate() override;  // lost touches end, too

protected:
    // Everything as the facility's record has it now.
    virtual void Refresh();
    virtual void CarryOver(const ProductionItemIcon& /*lifted*/, Object& /*place*/) {}
    // How many pieces each finished thing gives; the same for all that one finger collects.
    virtual int PiecesOfEach() const { return 1; }
    virtual void TellCollected(const List<int>& /*places*/, const std::string& /*digest*/) {}
    virtual void OnCollected(const ProductionItem& /*item*/, Vec2 /*from*/) {}
    virtual void Report();

    Workshop GetWorkshop() const;
    Handle<ProductionItemIcon> AddProduct(const Ref<ProductionItem>& item);
    void DragCancel();  // the lifted thing swings back to its place
    void PutDown();     // it stays where it was carried
    // Things fall into a place, one after the other, and fade.
    Routine DropInto(Handle<Object> place, List<Ref<Sprite>> things);
    void Say(const std::string& textKey) const;

    Handle<ProductionDecoObject> facility;
    std::int64_t firstCollectedAt = 0;  // of what isn't told yet

private:
    void Press(const Object& on);
    void PassOver(Object& what);
    void Lift(const Handle<ProductionItemIcon>& icon);
    void Collect(ProductionCompleteIcon& icon);

    Handle<ProductionItemIcon> selected;
    Handle<DragIcon> moveIcon;
    Tween swinging;
    List<int> collected;  // places of the showcase
    int pieces = 1;
};
