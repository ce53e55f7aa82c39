#pragma once

#include <string>

#include "core/tables/BaseHolder.h"

enum class DecoType { None, Facility, Ornament, Natural, Deco, Fence, Ground };
enum class LayerType { None, Ground, River };

struct CharaLinkType;

// A thing to place on the farm. Decos form families: an origin deco can be ranked up into further forms, and
// each of these may have variants that share its stock ("arrange decos"). A row is exactly one of the three.
struct Deco {
    static constexpr int ID_HATAKE = 1010100;  // the crop field
    static constexpr int ID_HOME = 2000100;

    int id = 0;
    std::string ab;  // the bundle with its pictures; "internal": they come with the app
    bool enabled = false;
    bool limited = false;          // in no present box, nor in the list of decos still to get
    int origin_deco_id = 0;        // of a rank-up form: its rank 1 deco
    int arrange_rank = 0;          // 1 origin, 2 and up rank-up forms, 0 variants
    int arrange_base_deco_id = 0;  // of a variant: what it varies
    int size = 0;                  // cells along each side
    int rarity = 0;
    DecoType type = DecoType::None;
    int animation_type = 0;  // nothing reads it
    int unlock_lv = 0;
    int max_num = 0;  // nothing reads it
    LayerType layer = LayerType::None;
    bool move_flag = false;
    bool flip_flag = false;
    bool box_flag = false;       // can be put away
    bool chara_move = false;     // characters may walk over it
    bool on_water_link = false;  // its character link may play on water
    List<int> link_chara;        // CharaLinkType
    bool flip_image = false;
    int specified_recycle_point = 0;  // for one copy; 0: what its rank and rarity give

    bool IsOriginal() const { return arrange_rank <= 1 && !arrange_base_deco_id; }
    bool IsBase() const { return !IsOriginal() && arrange_rank; }      // a rank-up form
    bool IsArrange() const { return !IsOriginal() && !arrange_rank; }  // a variant
    List<Ref<CharaLinkType>> GetCharaLinkTypes() const;
    bool LinksChara(int charaId) const;
};

class DecoHolder : public BaseHolder<DecoHolder, Deco> {
public:
    static Ref<Deco> FindById(int id, const List<Ref<Deco>>& decos);
    using BaseHolder::FindById;
    int FindRarity(int decoId) const;
    bool IsRankOne(int decoId) const;
    bool IsNotFacilityTypeAndNotIncludedHome(int decoId) const;
    // The variants of a deco, itself included.
    List<Ref<Deco>> FindArrangeDecos(int baseDecoId) const { return variants.Get(baseDecoId); }
    List<int> FindArrangeDecoIds(int baseDecoId) const { return variants.Ids(baseDecoId); }
    // The forms of an origin deco from rank 2 on.
    List<Ref<Deco>> FindRankDecos(int originDecoId) const { return rankForms.Get(originDecoId); }
    List<int> FindRankDecoIds(int originDecoId) const { return rankForms.Ids(originDecoId); }
    int FindRankDecoId(int originDecoId, int arrangeRank) const;  // 0: no such rank
    bool CanRankUp(int decoId) const { return bool(rankForms.First(decoId)); }
    List<Ref<Deco>> FindEnableDeco() const;                   // all but facilities
    List<Ref<Deco>> FindUnobtainedDecoByLevelSorted() const;  // sorted by id, not by level
    List<Ref<Deco>> FindTypeDecos(DecoType decoType) const;

    static void SanityCheck(const List<Ref<Deco>>& decos);  // warns of families that don't hold together
    static void LogOnFalse(int decoId, bool result, const std::string& logMessage);
    static void RunArrangeCardCountCheck();  // logs how many rank-ups there are, and how many cards for them

private:
    void AfterLoadProcess() override;
    static void IndexFamilies(const List<Ref<Deco>>& sorted, RowGroups<Deco>& variants,
                              RowGroups<Deco>& rankForms);
    RowGroups<Deco> variants, rankForms;
};
