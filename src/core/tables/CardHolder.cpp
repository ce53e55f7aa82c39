/*
 * Prepares the album's cards: drops disabled ones and those with an id below 1, sorts the rest and
 * indexes them by id.
 */
#include "core/tables/CardHolder.h"

#include "engine/base/Fields.h"
#include "engine/base/Log.h"

FIELDS(Card, id, enabled, rk, type, order)
FIELDS(CardHolder, rows)

void CardHolder::AfterLoadProcess() {
    KeepRows([](const Card& card) {
        // "The id is invalid"
        if (card.enabled && card.id < 1) logWarning("idが無効です：" + std::to_string(card.id));
        return card.enabled && card.id >= 1;
    });
    rows.sort([](const Ref<Card>& a, const Ref<Card>& b) {
        // Orders 205, 310 and 201 come out as 310, 201, 205.
        int hundredsA = a->order / 100, hundredsB = b->order / 100;
        return hundredsA != hundredsB ? hundredsA > hundredsB : a->order % 100 < b->order % 100;
    });
    IndexById();
}
