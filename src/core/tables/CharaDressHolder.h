/*
 * Describes the dresses and finds them by character. The answers come from groups that
 * AfterLoadProcess builds, so they are filled only once the table has been installed.
 */
#pragma once

#include "core/tables/BaseHolder.h"

// A dress for one of the characters.
struct CharaDress {
    int id = 0;
    // Rows without this flag are dropped on loading.
    bool enabled = false;
    bool can_buy_at_shop = false;
    int chara_id = 0;
    int series_id = 0;
    bool is_default_dress = false;
    bool can_rent = false;
};

class CharaDressHolder : public BaseHolder<CharaDressHolder, CharaDress> {
public:
    List<Ref<CharaDress>> FindByCharaId(int charaId) const { return charas.Get(charaId); }
    Ref<CharaDress> FindDefaultCharaDressOf(int charaId) const;

private:
    void AfterLoadProcess() override;
    RowGroups<CharaDress> charas;
};
