#include "core/tables/SecretFlowerGrowthHolder.h"

#include <algorithm>
#include <climits>

#include "engine/base/Fields.h"

FIELDS(SecretFlowerGrowth, id, series_id, secret_flower_id, init_points, next_candidates,
       growth_necessary_points, until_next_grade_time)
FIELDS(SecretFlowerGrowthHolder, rows)

// The step with the highest requirement that `points` meet, or else the one with the lowest requirement.
Ref<SecretFlowerGrowth> SecretFlowerGrowth::GetNextGrowthOnPoint(int points) const {
    SecretFlowerGrowthHolder& growths = *SecretFlowerGrowthHolder::INSTANCE;
    Ref<SecretFlowerGrowth> reached, easiest;
    for (int candidate : next_candidates) {
        Ref<SecretFlowerGrowth> next = growths.FindById(candidate);
        if (!next) continue;
        int needed = next->growth_necessary_points;
        if (needed <= points && (!reached || needed > reached->growth_necessary_points)) reached = next;
        if (!easiest || needed < easiest->growth_necessary_points) easiest = next;
    }
    return reached ? reached : easiest ? easiest : growths.FindById(id);
}

bool SecretFlowerGrowth::IsDeadEnd() const {
    return next_candidates.size() && GetNextGrowthOnPoint(0)->id == id;
}

static int gradeOf(const SecretFlowerGrowth& growth) {
    Ref<SecretFlower> form = SecretFlowerHolder::INSTANCE->FindById(growth.secret_flower_id);
    return form ? form->grade : 0;
}

List<Ref<SecretFlowerGrowth>> SecretFlowerGrowthHolder::FindBySeriesAndGrade(int seriesId, int grade) const {
    List<Ref<SecretFlowerGrowth>> growths;
    for (const Ref<SecretFlowerGrowth>& growth : series.Get(seriesId))
        if (gradeOf(*growth) == grade) growths.add(growth);
    return growths;
}

int SecretFlowerGrowthHolder::GetSeriesRepresentativeSeedId(int seriesId) const {
    int seed = INT_MAX;
    for (const Ref<SecretFlowerGrowth>& growth : FindBySeriesAndGrade(seriesId, SecretFlower::SEED))
        seed = std::min(seed, growth->secret_flower_id);
    return seed;
}

List<int> SecretFlowerGrowthHolder::GetSeriesRepresentativeSeedIds() const {
    List<int> seeds;
    for (int seriesId : GetSeriesIds()) seeds.add(GetSeriesRepresentativeSeedId(seriesId));
    return seeds;
}

int SecretFlowerGrowthHolder::GetSeriesIdFromSecretFlowerSeedId(int secretFlowerSeedId) const {
    Ref<SecretFlowerGrowth> growth = forms.get(secretFlowerSeedId);
    if (!growth || gradeOf(*growth) != SecretFlower::SEED)
        throw Error("no flower series begins with the form " + std::to_string(secretFlowerSeedId));
    return growth->series_id;
}

Ref<SecretFlowerGrowth> SecretFlowerGrowthHolder::FirstStepOf(int seedItemId) const {
    Ref<SecretFlower> seed = SecretFlowerHolder::INSTANCE->FindBySeedId(seedItemId);
    return seed ? forms.get(seed->id) : nullptr;
}
bool SecretFlowerGrowthHolder::HasForm(int secretFlowerId) const {
    return forms.has(secretFlowerId) && SecretFlowerHolder::INSTANCE->FindById(secretFlowerId);
}
int SecretFlowerGrowthHolder::FindBySeedItemId(int seedItemId) const {
    Ref<SecretFlowerGrowth> growth = FirstStepOf(seedItemId);
    // "No row of secret_flower_growth belongs to this seed item"
    if (!growth) throw Error("指定されたタネアイテムIDのsecret_flower_growthが見つからず");
    return growth->id;
}

Ref<SecretFlowerGrowth> SecretFlowerGrowthHolder::GetBestFlowerGrowth(int seriesId) const {
    Ref<SecretFlowerGrowth> best;
    for (const Ref<SecretFlowerGrowth>& growth : FindBySeriesAndGrade(seriesId, SecretFlower::FLOWER))
        if (!best || growth->growth_necessary_points > best->growth_necessary_points) best = growth;
    return best;
}

Ref<SecretFlowerGrowth> SecretFlowerGrowthHolder::GetSecondWorstFlowerGrowth(int seriesId) const {
    List<Ref<SecretFlowerGrowth>> flowers = FindBySeriesAndGrade(seriesId, SecretFlower::FLOWER);
    flowers.sort([](const Ref<SecretFlowerGrowth>& a, const Ref<SecretFlowerGrowth>& b) {
        return a->growth_necessary_points < b->growth_necessary_points;
    });
    return flowers.size() < 2 ? nullptr : flowers[1];
}

void SecretFlowerGrowthHolder::AfterLoadProcess() {
    IndexById();
    series = GroupBy(&SecretFlowerGrowth::series_id);
    forms = IndexBy(&SecretFlowerGrowth::secret_flower_id);
    previous = {};
    for (const Ref<SecretFlowerGrowth>& growth : rows) {
        Set<int> candidates;
        for (int candidate : growth->next_candidates)
            if (candidates.add(candidate)) previous.Add(candidate, growth);
    }
}
