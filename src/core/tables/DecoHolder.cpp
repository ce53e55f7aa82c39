#include "core/tables/DecoHolder.h"

#include "core/UserDataManager.h"
#include "core/tables/CardHolder.h"
#include "core/tables/CharaLinkTypeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"

NAMES(DecoType, None, Facility, Ornament, Natural, Deco, Fence, Ground)
NAMES(LayerType, None, Ground, River)
FIELDS(Deco, id, ab, enabled, limited, origin_deco_id, arrange_rank, arrange_base_deco_id, size, rarity, type,
       animation_type, unlock_lv, max_num, layer, move_flag, flip_flag, box_flag, chara_move, on_water_link,
       link_chara, flip_image, specified_recycle_point)
FIELDS(DecoHolder, rows)

List<Ref<CharaLinkType>> Deco::GetCharaLinkTypes() const {
    List<Ref<CharaLinkType>> links;
    for (int linkType : link_chara)
        if (auto link = CharaLinkTypeHolder::INSTANCE->FindById(linkType)) links.add(link);
    return links;
}

bool Deco::LinksChara(int charaId) const {
    for (const Ref<CharaLinkType>& link : GetCharaLinkTypes())
        if (link->link_chara_ids.has(charaId)) return true;
    return false;
}

Ref<Deco> DecoHolder::FindById(int id, const List<Ref<Deco>>& decos) {
    return decos.find([id](const Ref<Deco>& deco) { return deco->id == id; });
}

int DecoHolder::FindRarity(int decoId) const {
    Ref<Deco> deco = FindById(decoId);
    return deco ? deco->rarity : 0;
}

bool DecoHolder::IsRankOne(int decoId) const {
    Ref<Deco> deco = FindById(decoId);
    return deco && deco->arrange_rank == 1;
}

bool DecoHolder::IsNotFacilityTypeAndNotIncludedHome(int decoId) const {
    Ref<Deco> deco = FindById(decoId);
    return deco && deco->type >= DecoType::Ornament && deco->id != Deco::ID_HOME;
}

int DecoHolder::FindRankDecoId(int originDecoId, int arrangeRank) const {
    if (arrangeRank < 2) return originDecoId;
    for (const Ref<Deco>& form : rankForms.Get(originDecoId))
        if (form->arrange_rank == arrangeRank) return form->id;
    return 0;
}

List<Ref<Deco>> DecoHolder::FindEnableDeco() const {
    List<Ref<Deco>> decos;
    for (const Ref<Deco>& deco : rows)
        if (deco->type != DecoType::Facility) decos.add(deco);
    return decos;
}

List<Ref<Deco>> DecoHolder::FindUnobtainedDecoByLevelSorted() const {
    List<Ref<Deco>> decos;
    for (const Ref<Deco>& deco : rows)
        if (deco->type != DecoType::Facility && !deco->limited && !deco->arrange_base_deco_id &&
            UserDataManager::NeverHadDeco(deco->id))
            decos.add(deco);
    return decos;
}

List<Ref<Deco>> DecoHolder::FindTypeDecos(DecoType decoType) const {
    List<Ref<Deco>> decos;
    for (const Ref<Deco>& deco : rows)
        if (deco->type == decoType) decos.add(deco);
    return decos;
}

void DecoHolder::AfterLoadProcess() {
    SanityCheck(rows);
    KeepRows([](const Deco& deco) { return deco.enabled; });
    SortRows(&Deco::id);
    IndexById();
    variants = {};
    rankForms = {};
    IndexFamilies(rows, variants, rankForms);
}

// A deco is also listed among its own variants, which are in the order of their ids.
void DecoHolder::IndexFamilies(const List<Ref<Deco>>& sorted, RowGroups<Deco>& variants,
                               RowGroups<Deco>& rankForms) {
    List<Ref<Deco>> forms;
    for (const Ref<Deco>& deco : sorted) {
        int base = deco->arrange_base_deco_id;
        variants.Add(deco->id, deco);
        if (base && base != deco->id) variants.Add(base, deco);
        if (deco->origin_deco_id) forms.add(deco);
    }
    forms.sort([](const Ref<Deco>& a, const Ref<Deco>& b) { return a->arrange_rank < b->arrange_rank; });
    for (const Ref<Deco>& form : forms) rankForms.Add(form->origin_deco_id, form);
}

void DecoHolder::LogOnFalse(int decoId, bool result, const std::string& logMessage) {
    if (!result)
        logWarning("DECO JSONエラー!!! デコID： " + std::to_string(decoId) + "、理由： " + logMessage);
}

// Checks the family that a deco names: whether its members exist, are enabled and fit its rank. In the log,
// オリジンデコ is the first rank of a family, ベースデコ a higher one, or the deco that a variant varies.
static void CheckForm(const Deco& deco, const Map<int, Ref<Deco>>& known) {
    auto check = [&](bool result, const char* reason) { DecoHolder::LogOnFalse(deco.id, result, reason); };
    auto checkParent = [&](int id, const char* missing, const char* disabled) {
        Ref<Deco> parent = known.get(id);
        check(bool(parent), missing);
        if (parent && deco.enabled) check(parent->enabled, disabled);
    };
    int origin = deco.origin_deco_id, base = deco.arrange_base_deco_id;
    if (origin) {
        check(!base, "ベースデコなのにアレンジベースデコが指定されている");
        check(deco.arrange_rank > 1, "ベースデコなのにarrange_rank <= 1");
        checkParent(origin, "オリジンデコが見つからなかった", "オリジンデコがenabled=falseになっている");
    }
    if (deco.arrange_rank == 1) {
        check(!origin, "rank=1デコなのにオリジンデコが指定されている");
        check(!base, "rank=1デコなのにベースデコが指定されている");
    }
    if (deco.arrange_rank >= 2) check(origin, "ベースデコなのにオリジンデコが指定されていない");
    if (base) checkParent(base, "ベースデコが見つからなかった", "ベースデコがenabled=falseになっている");
}

static void CheckLevel(const Deco& deco, const char* kind, const Deco& other, const char* reason) {
    if (other.unlock_lv != deco.unlock_lv)
        DecoHolder::LogOnFalse(deco.id, false,
                               kind + std::to_string(other.id) + reason + std::to_string(other.unlock_lv));
}

void DecoHolder::SanityCheck(const List<Ref<Deco>>& decos) {
    Map<int, Ref<Deco>> known;
    Set<int> seen;
    for (const Ref<Deco>& deco : decos)
        if (!known.has(deco->id)) known.set(deco->id, deco);
    RowGroups<Deco> variants, rankForms;
    IndexFamilies(decos, variants, rankForms);

    for (const Ref<Deco>& deco : decos) {
        LogOnFalse(deco->id, seen.add(deco->id), "二つ以上ある");
        CheckForm(*deco, known);
        if (!deco->enabled || deco->IsArrange()) continue;
        if (deco->IsOriginal())
            for (const Ref<Deco>& form : rankForms.Get(deco->id))
                CheckLevel(*deco, "ベースデコ", *form, "がこれとアンロックレベルが違う　");
        for (const Ref<Deco>& variant : variants.Get(deco->id))
            CheckLevel(*deco, "アレンジデコ", *variant, "がこれとアンロックレベルが違う");
    }
}
void DecoHolder::RunArrangeCardCountCheck() {
    int rankUps = 0, cards = 0;
    for (const Ref<Deco>& deco : INSTANCE->rows)
        if (deco->IsOriginal()) rankUps += INSTANCE->FindRankDecoIds(deco->id).size();
    for (const Ref<Card>& card : CardHolder::INSTANCE->rows) cards += card->type == 0;
    logInfo("ARRANGE COUNT CHECK: RankUps: " + std::to_string(rankUps) + ", Cards: " + std::to_string(cards));
}
