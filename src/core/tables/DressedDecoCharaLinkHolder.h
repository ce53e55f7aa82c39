#pragma once

#include <string>

#include "core/tables/BaseHolder.h"

// Another way in which a deco's character link plays while the characters wear certain dresses.
struct DressedDecoCharaLink {
    int id = 0;
    int deco_id = 0;
    int chara_link_type_id = 0;
    List<int> required_chara_dresses;   // dresses that must all be worn; a 0 among them requires nothing
    std::string appended_anime_suffix;  // to the name of the link's animation
};

class DressedDecoCharaLinkHolder : public BaseHolder<DressedDecoCharaLinkHolder, DressedDecoCharaLink> {
public:
    List<Ref<DressedDecoCharaLink>> FindByDecoIdAndCharaLinkTypeId(int decoId, int charaLinkTypeId) const;

private:
    void AfterLoadProcess() override;
    RowGroups<DressedDecoCharaLink> decos;
};
