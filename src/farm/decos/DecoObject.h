#pragma once

#include "core/tables/DecoHolder.h"
#include "engine/base/Rect.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"
#include "farm/grid/Cell.h"

class Canvas;
class Drawing;
class GridController;
struct PlacedDeco;
struct Tile;
struct TileData;

// A thing on the farm: it stands on a square of cells, is drawn in the order of the cells, can be mirrored,
// and hops when it is tapped. Its row in the deco table says what may be done with it. The kinds of decos
// derive from it; DecoFactory makes them from data. Which farm it stands on is told by its grid.
class DecoObject : public Component {
public:
    int decoId = 0;
    Handle<GridController> grid;

    // ---- Place
    virtual void SetUp(const TileData& data);  // takes its cell and flip
    // Puts it as near to the cell as its size and the land allow; false if it stands there already. With
    // `ignoreCantUnlockExpansionArea`, it may also lie on land that can never be bought.
    bool SetWorldPositionFromGrid(Cell to, bool ignoreCantUnlockExpansionArea = false);
    Cell NearestPlace(Cell to, bool ignoreCantUnlockExpansionArea = false) const;  // where that puts it
    Cell GetGrid() const { return cell; }  // its smallest x and y; (-1, -1) until it is placed
    int GetGridX() const { return cell.x; }
    int GetGridY() const { return cell.y; }
    int GetSize() const;
    bool IsTouchDeco(Cell at) const;                   // whether it stands on that cell
    PlacedDeco Placed() const;                         // as the player's state knows it
    const Ref<Tile>& GetTile() const { return tile; }  // null while it isn't saved on the farm
    void SetTile(const Ref<Tile>& to) { tile = to; }
    virtual void OnPlaced() {}  // called when it has got its tile, also after each move

    // ---- What may be done with it
    bool CanMove() const;
    bool CanFlip() const;
    bool CanBoxDeco() const;  // whether it can be put away
    bool CanEnter() const;    // characters may walk over it
    bool CanLongTouch() const { return CanFlip() || CanMove() || CanBoxDeco(); }
    // True for fields, trees, buildings, the house and locked land. LoadCheck prefers them to other decos.
    virtual bool IsProductionDeco() const;
    bool IsForGroundLayerLayerType() const;  // drawn below all other decos, as paths and rivers are
    virtual bool LiesFlat() const { return IsForGroundLayerLayerType(); }  // hides nothing
    const Ref<Deco>& Row() const { return row; }

    // ---- Look
    void SetFlip(bool flip);
    void ChangeFlip() { SetFlip(!flipped); }
    bool IsFlip() const { return flipped; }
    virtual void SetSortingOrder();  // in front of or behind others, as its cells are
    virtual void SetMoveLayer();     // over everything that stands
    bool IsMoving() const;
    int GetSortingOrder() const;
    bool IsDrawnOver(const DecoObject& other, Vec2 world) const;  // at this point
    void SetSpriteAlpha(bool isMoving);  // slightly transparent while it is moved or selected

    // ---- Touch
    void PlayTouchAnimation();  // hops; a hop that goes on isn't disturbed
    void EndTouchAnimation();
    void SetTouchEnable(bool enable) { touchable = enable; }
    virtual bool IsPictureAt(Vec2 world) const;  // a touch there hits its picture, if no other deco hides it
    bool IsPictureIn(Rect world) const;          // at least partly
    Rect PictureInWorld() const;                 // around all that is seen of it
    Vec2 MiddleOfPicture() const { return OnPicture({}); }  // in the world
    Vec2 OnPicture(Vec2 part) const;  // a point of its picture in the world; the edges are at -1 and 1
    // Whether the point lies on a sign that the deco shows on top of everything.
    virtual bool IsSignAt(Vec2 /*world*/) const { return false; }

    std::string DataToString() const;  // for the log
    void OnCreated() override;

protected:
    virtual void Flip();                      // shows `flipped`
    virtual Handle<Drawing> Picture() const;  // what is seen and touched of it
    void ShowMirrored(bool mirrored);
    Canvas& Sorting() const;
    virtual const Canvas& SortingAt(Vec2 /*world*/) const { return Sorting(); }  // of what is painted there

    Ref<Deco> row;

private:
    void Place();
    Cell cell{-1, -1};
    bool flipped = false, mirrored = false, touchable = true;
    Ref<Tile> tile;
    Tween hop;
};
