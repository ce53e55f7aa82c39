#include "features/loginbonus/SlotDrawAnimationGroup.h"

#include <cmath>

#include "app/SEManager.h"
#include "core/records/LoginBonusData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Random.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/loginbonus/LoginBonusItemSlot.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/buttons/UiButton.h"

COMPONENT(SlotDrawAnimationGroup, Component)
FIELDS(SlotDrawAnimationGroup, okButton, okButtonText, upperLoginBonusItemSlots, lowerLoginBonusItemSlots,
       loginBonusItemSlotTemplate)

void SlotDrawAnimationGroup::ShowDrawAnimation(const List<Ref<LoginBonusItem>>& candidateItems,
                                               int wonSlotIndex, const Action<>& onOkButtonClicked) {
    InitSlots(candidateItems);
    okButton->onClick.clear();
    okButton->onClick.add(onOkButtonClicked);
    start(Run(wonSlotIndex));
}

void SlotDrawAnimationGroup::InitSlots(const List<Ref<LoginBonusItem>>& candidateItems) {
    for (int i = 0; i < CANDIDATE_SLOT_COUNT; ++i) {
        bool isUpper = i < CANDIDATE_SLOT_COUNT / 2;
        auto slot = instantiate(loginBonusItemSlotTemplate,
                                isUpper ? upperLoginBonusItemSlots : lowerLoginBonusItemSlots);
        slot->Init(candidateItems[i], false, false, true);
        slot->SetReceivedMarkOnDarkDisplayVisible(false);
        slot->ShowDarkDisplay();
        candidateSlots.add(slot);
    }
}

void SlotDrawAnimationGroup::Focus(int slotIndex) {
    for (int i = 0; i < candidateSlots.size(); ++i) candidateSlots[i]->darkDisplay->show(i != slotIndex);
    SEManager::Play(SE_TRACK::ENTER15);
}

Routine SlotDrawAnimationGroup::Run(int wonSlotIndex) {
    int steps = wonSlotIndex + CANDIDATE_SLOT_COUNT * randomInt(3, 5);
    float wait = randomFloat(0.05f, 0.1f), lastWait = randomFloat(0.4f, 0.5f);
    float slower = std::pow(lastWait / wait, 1 / float(steps));
    for (int step = 0; step <= steps; ++step) {
        wait *= slower;
        co_await seconds(wait);
        Focus(step % CANDIDATE_SLOT_COUNT);
    }
    co_await seconds(1);
    SEManager::Play(SE_TRACK::LOTTERY_STAMP);
    okButtonText->text = LocalizeHolder::INSTANCE->GetText("common_ok");
    POMUInputModule::TakeAsNew(okButton->object);  // a tap that was to skip the draw mustn't press OK
    candidateSlots[wonSlotIndex]->ShowHaloEffect();
}
