#pragma once

#include "core/tables/BaseHolder.h"
#include "core/tables/SecretFlowerHolder.h"

// A step in the growth of a flower series: the form shown there and the steps it can grow into, by the points
// of care it got.
struct SecretFlowerGrowth {
    int id = 0;
    int series_id = 0;
    int secret_flower_id = 0;
    int init_points = 0;              // of care, when the flower has just reached this step
    List<int> next_candidates;        // empty: fully grown
    int growth_necessary_points = 0;  // to grow into this step
    int until_next_grade_time = 0;    // seconds

    bool IsDeadEnd() const;  // all that it could grow into has left the table
    // The step that follows with these points of care; this step itself when the flower is fully grown.
    Ref<SecretFlowerGrowth> GetNextGrowthOnPoint(int points) const;
};

class SecretFlowerGrowthHolder : public BaseHolder<SecretFlowerGrowthHolder, SecretFlowerGrowth> {
public:
    List<Ref<SecretFlowerGrowth>> FindBySeriesId(int seriesId) const { return series.Get(seriesId); }
    List<Ref<SecretFlowerGrowth>> FindBySeriesAndGrade(int seriesId, int grade) const;
    List<int> GetSeriesIds() const { return series.Keys(); }
    // In these three, a seed's id is that of its form, not that of the item that is sown.
    int GetSeriesRepresentativeSeedId(int seriesId) const;  // INT_MAX if the series has no seed
    List<int> GetSeriesRepresentativeSeedIds() const;
    int GetSeriesIdFromSecretFlowerSeedId(int secretFlowerSeedId) const;  // Error for what is no seed
    int FindBySeedItemId(int seedItemId) const;                           // the step's id; Error without one
    bool HasSeed(int seedItemId) const { return bool(FirstStepOf(seedItemId)); }
    bool HasForm(int secretFlowerId) const;
    List<Ref<SecretFlowerGrowth>> FindPreviousSecretGrowthsOf(int id) const { return previous.Get(id); }
    Ref<SecretFlowerGrowth> GetBestFlowerGrowth(int seriesId) const;
    Ref<SecretFlowerGrowth> GetSecondWorstFlowerGrowth(int seriesId) const;

private:
    void AfterLoadProcess() override;
    Ref<SecretFlowerGrowth> FirstStepOf(int seedItemId) const;
    RowGroups<SecretFlowerGrowth> series, previous;
    Map<int, Ref<SecretFlowerGrowth>> forms;
};
