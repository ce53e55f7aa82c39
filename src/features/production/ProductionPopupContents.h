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

// Base of the bodies of a ProductionPopup: a kitchen or an animal house. One finger does everything: it drags
// products to where they are made, and collects what is ready by touching it or sweeping over it. The server
// is told of a dish at once, and of all that was collected or fed when the finger is lifted.
class ProductionPopupContents : public Touchable {
public:
    Handle<Image> character;
    Handle<Object> completeArea, productionItemArea;  // the showcase, and what can be made
    Handle<Object> dragHint;                          // after a mere tap, tells that products are dragged
    Handle<Object> cellTemplate;
    Handle<ProductionCompleteIcon> completeIconTemplate;
    Handle<ProductionItemIcon> productionItemTemplate;
    Handle<DragIcon> dragIconTemplate;
    Handle<Image> fallItemIconTemplate;
    Handle<ShortenAllItemsButton> shortenAllItemsButton;

    virtual void SetUp(const Handle<ProductionDecoObject>& its);
    void ClosePopup() { Report(); }  // called when the popup closes
    virtual void OnLevelChange() {}
    void OnDestroyed() override;

    bool Takes(Kind kind) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnUpdate() override;  // also ends touches that were lost

protected:
    // Shows everything as the facility's record has it now.
    virtual void Refresh();
    // The finger has carried a lifted product over `place`.
    virtual void CarryOver(const ProductionItemIcon& /*lifted*/, Object& /*place*/) {}
    // Pieces that each collected product gives; asked once for all that one touch collects.
    virtual int PiecesOfEach() const { return 1; }
    // Tells the server what was taken from these places of the showcase. `digest` is for the request's
    // updatedStatus.
    virtual void TellCollected(const List<int>& /*places*/, const std::string& /*digest*/) {}
    virtual void OnCollected(const ProductionItem& /*item*/, Vec2 /*from*/) {}
    virtual void Report();

    Workshop GetWorkshop() const;
    Handle<ProductionItemIcon> AddProduct(const Ref<ProductionItem>& item);
    void DragCancel();  // the lifted thing swings back to its place
    void PutDown();     // ends the drag at once, without the swing back
    // Things fall into a place, one after the other, and fade.
    Routine DropInto(Handle<Object> place, List<Ref<Sprite>> things);
    void Say(const std::string& textKey) const;

    Handle<ProductionDecoObject> facility;
    // When the first product was collected that the server doesn't know of yet.
    std::int64_t firstCollectedAt = 0;

private:
    void Press(const Object& on);
    void PassOver(Object& what);
    void Lift(const Handle<ProductionItemIcon>& icon);
    void Collect(ProductionCompleteIcon& icon);

    Handle<ProductionItemIcon> selected;
    Handle<DragIcon> moveIcon;
    Tween swinging;
    List<int> collected;  // places of the showcase
    // When the showcase's icons close their gaps; 0: there are none. The icons wait until the player pauses,
    // so that quick taps along the row find each of them where it was.
    double movesUpAt = 0;
    int pieces = 1;
};
