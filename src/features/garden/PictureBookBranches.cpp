#include "features/garden/PictureBookBranches.h"

#include "core/tables/SecretFlowerGrowthHolder.h"

// `after` starts to the right of `before`: they cross if `after` leads to a form on the left of one to which
// `before` leads.
static bool cross(const SecretFlowerGrowth& before, const SecretFlowerGrowth& after) {
    const List<int>& left = before.next_candidates;
    return after.next_candidates[0] < left[left.size() - 1];
}
static bool anyCross(const List<Ref<SecretFlowerGrowth>>& forms) {
    for (int i = 0; i < forms.size(); ++i)
        for (int k = i + 1; k < forms.size(); ++k)
            if (cross(*forms[i], *forms[k])) return true;
    return false;
}

List<PictureBookBranch> layBranches(const List<Ref<SecretFlowerGrowth>>& forms) {
    constexpr float ALONE = 14, HIGHEST = 36, STEP = 25;
    constexpr int COLORS = 2;
    List<Ref<SecretFlowerGrowth>> growing;
    for (const Ref<SecretFlowerGrowth>& form : forms)
        if (form->next_candidates.size()) growing.add(form);

    List<PictureBookBranch> branches;
    if (!anyCross(growing)) {
        for (const Ref<SecretFlowerGrowth>& form : growing) branches.add({form, ALONE, 1});
        return branches;
    }
    for (const Ref<SecretFlowerGrowth>& form : growing) {
        int last = branches.size() - 1;
        if (last >= 0 && cross(*branches[last].from, *form))
            branches.add({form, branches[last].height - STEP, (branches[last].color + 1) % COLORS});
        else
            branches.add({form, HIGHEST, 0});
    }
    return branches;
}
