#include "features/quests/QuestWords.h"

#include "app/SpriteDirectory.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/draw/Sprite.h"

static int producerOf(int itemId) {
    Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(itemId);
    return item ? item->deco_id : 0;
}

static std::string objectOf(const Quest& quest) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    int id = quest.required_id;
    switch (quest.type) {
        case QuestType::ITEM_FACILITY: return LocalizeHolder::InSentence(texts.GetDecoName(id));
        case QuestType::ITEM_SPECIFIC:
        case QuestType::ORDER_ITEM: return LocalizeHolder::InSentence(texts.GetItemName(id));
        case QuestType::ORDER_CUSTOMER: return texts.GetOrderDestName(id);
        case QuestType::DECO_GET_CATEGORY: return texts.GetProducerName(id);
        default: return "";
    }
}

// Crops have sentences of their own, which name the fields. For other goods, the place where they are
// made follows in brackets.
std::string QuestWords::Goal(const Quest& quest) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    bool isGood = quest.type == QuestType::ITEM_SPECIFIC;
    int producer = isGood                                   ? producerOf(quest.required_id)
                   : quest.type == QuestType::ITEM_FACILITY ? quest.required_id
                                                            : 0;
    bool isFromField = producer == Deco::ID_HATAKE;
    std::string goal =
        texts.GetQuestDetails(int(quest.type), quest.required_num, isFromField, objectOf(quest));
    if (isGood && producer && !isFromField)
        goal +=
            texts.GetText("quest_achieve_origin", LocalizeHolder::InSentence(texts.GetDecoName(producer)));
    return goal;
}

Ref<Sprite> QuestWords::Symbol(const Quest& quest) {
    auto picture = [](SpriteGroupType group, int id) {
        return SpriteDirectory::Instance()->GetGroupSprite(group, id);
    };
    switch (quest.type) {
        case QuestType::ITEM_ALL: return picture(SpriteGroupType::ITEM_CATEGORY, 1);
        case QuestType::ITEM_FACILITY: return picture(SpriteGroupType::DECO_THUMB, quest.required_id);
        case QuestType::ORDER_ITEM:
        case QuestType::ITEM_SPECIFIC: return picture(SpriteGroupType::ITEM, quest.required_id);
        case QuestType::ORDER_ALL: return picture(SpriteGroupType::ORDER, 1);
        case QuestType::ORDER_CUSTOMER: return picture(SpriteGroupType::ORDER, quest.required_id);
        case QuestType::DECO_GET_ALL: return picture(SpriteGroupType::DECO_CATEGORY, 1);
        case QuestType::DECO_GET_CATEGORY:  // picture 1 stands for all categories
            return picture(SpriteGroupType::DECO_CATEGORY, quest.required_id + 1);
        case QuestType::COIN_GET:
        case QuestType::DECO_RANK_UP_USED_COIN:
            return SpriteDirectory::Instance()->GetSingleSprite(SpriteSingleType::COIN);
        case QuestType::PRESENT_OPEN: return picture(SpriteGroupType::PRESENT_BOX, 1);
        case QuestType::DOCK_SHIP_LAUNCH: return sprite("icon_ship");
        case QuestType::DOCK_HELP: return sprite("icon_friends");
        case QuestType::REWARD_VIDEO: return sprite("icon_video");
        default: return nullptr;
    }
}
