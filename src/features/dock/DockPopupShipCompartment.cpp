/*
 * Shows one crate by switching its named child objects on and off. SetState takes over the item,
 * refreshes the sprites and the count, then shows the parts that belong to the state. For a crate
 * that is just being packed it starts Pack instead, a routine that ends with the same parts as a
 * crate packed earlier, and IsAnimating tells whether it still runs. Touches and the rising thanks
 * text run beside this and leave the state alone.
 */
#include "features/dock/DockPopupShipCompartment.h"

#include <algorithm>

#include "app/SpriteDirectory.h"
#include "core/CountDirectory.h"
#include "core/records/DockData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Characters.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/draw/Text.h"
#include "ui/motion/UiBouncer.h"
#include "ui/texts/UiTextCountTotal.h"

COMPONENT(DockPopupShipCompartment, Component)
FIELDS(DockPopupShipCompartment, onTouchedEvent, boxImage, itemSprite, dropItemImage, profileIcon,
       haveItemCountNumber, farmName, txtThankText, waitToThankEffect, kirakiraEffect, boxSpriteBeige,
       boxSpriteOrange)
HANDLERS(DockPopupShipCompartment, OnBtnTouched)

void DockPopupShipCompartment::SetState(const ShipItem& item, DockCompartmentState state) {
    using enum DockCompartmentState;
    // A Pack still under way would go on to show its own parts over the new state, so it has to
    // end first.
    packing.stop();
    itemId = item.itemId;
    itemNeedCount = item.itemCount;
    itemSprite->sprite = dropItemImage->sprite =
        SpriteDirectory::Instance()->GetPresentSprite(PresentType::ITEM, itemId);
    boxImage->sprite = item.helpRequested ? boxSpriteOrange : boxSpriteBeige;
    RefreshItemCount();
    const char* lid = item.helpRequested ? "HelpCover" : "NormalCover";
    object.find(lid)->position = {};  // an interrupted animation may have left it higher up
    switch (state) {
        case NOT_PACKED_PLEASE_HELP: return ShowOnly({"ItemSprite", "HaveItemCountNumber", "BikkuriMark"});
        case NOT_PACKED_NO_HELP: return ShowOnly({"ItemSprite", "HaveItemCountNumber"});
        case PACKED_ANIMATION:
        case PACKED_ANIMATION_HELP: packing = start(Pack(item.itemCount, lid)); return;
        case PACKED_NOT_ANIMATION:
        case PACKED_NOT_ANIMATION_HELP: return ShowOnly({lid, "CheckMark"});
        case HELPED_NOT_THANKS:
            ShowOnly({lid, "ProfileIcon", "FarmName", "WhiteCheckMark", "WaitToThankEffect", "KirakiraLoop"});
            waitToThankEffect->StartBouncing(UiBouncer::BounceType::INTERMITTANT);
            return ShowHelper(item);
        case HELPED_THANKS:
            ShowOnly({lid, "ProfileIcon", "FarmName", "GreenCheckMark"});
            return ShowHelper(item);
        default: return ShowOnly({});
    }
}

// Goes by the names of the direct children and hides those not listed, so a state must name each
// part it needs. An empty list hides them all.
void DockPopupShipCompartment::ShowOnly(const List<std::string>& parts) {
    for (auto& each : object.children()) each->show(parts.has(each->name));
}

void DockPopupShipCompartment::ShowHelper(const ShipItem& item) {
    profileIcon->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PROFILE_ICON, item.helperProfileIconId);
    farmName->text = ShortenFarmName(item.helperName);
}

// Counts characters and not bytes, so that the cut can't split a multi-byte character. A name of
// 10 characters stays whole; one of 11 keeps its first 10 and gets the ellipsis.
std::string DockPopupShipCompartment::ShortenFarmName(const std::string& name) {
    if (characterCount(name) <= maxProfileNameChars) return name;
    return name.substr(0, byteOf(name, maxProfileNameChars)) +
           LocalizeHolder::INSTANCE->GetText("common_ellipsis");
}

void DockPopupShipCompartment::RefreshItemCount() {
    haveItemCountNumber->SetCountTotal(float(CountDirectory::GetItemCount(itemId)), itemNeedCount);
}

// ---- Animations
// One piece after the other drops into the crate, then its lid.
Routine DockPopupShipCompartment::Pack(int count, std::string lidName) {
    constexpr float dropHeight = 170, lidHeight = 120, longestSeconds = 1.2f;
    Handle<Object> piece = dropItemImage->object, lid = object.find(lidName);
    ShowOnly({"DropItemImage"});
    // Up to three pieces take 0.4 s each; more of them share 1.2 s, so 6 pieces take 0.2 s each.
    // The lower bound of 1 keeps a count of 0 from dividing by zero.
    float each = std::min(0.4f, longestSeconds / float(std::max(count, 1)));
    co_await tween()
        .run(piece, each,
             [piece](float part) {
                 piece->position = {0, dropHeight * (1 - part)};
                 piece->scale = Vec2{1, 1} * (1 - part / 2);
             })
        .ease(Ease::InQuad)
        .repeat(count);
    ShowOnly({lidName, "CheckMark"});
    // ShowOnly has just shown the mark together with the lid, but it must not appear before the
    // lid has landed.
    object.find("CheckMark")->hide();
    co_await tween()
        .run(lid, 0.35f,
             [lid](float part) {
                 lid->position = {0, lidHeight * (1 - part)};
             })
        .ease(Ease::InQuad);
    object.find("CheckMark")->show();
}

void DockPopupShipCompartment::PlayThankedAnimation() {
    kirakiraEffect->object.show();
    kirakiraEffect->play("play", 1);
    thanking = start(RiseThanks());
}

// Position and alpha are reset because an earlier run leaves the text 40 higher and transparent.
// The two easings keep it readable: after half the time it has risen 35 of the 40 but still has an
// alpha of 0.875.
Routine DockPopupShipCompartment::RiseThanks() {
    constexpr float seconds = 3, distance = 40;
    Object& thanks = txtThankText->object;
    thanks.show();
    thanks.position = {};
    txtThankText->color.a = 1;
    co_await tween()
        .to(thanks, &Object::position, {0, distance}, seconds)
        .ease(Ease::OutCubic)
        .with(txtThankText, &Text::color, onlyAlpha(0), seconds)
        .ease(Ease::InCubic);
    thanks.hide();
}

void DockPopupShipCompartment::OnBtnTouched() {
    // A touch during the bounce doesn't restart it, yet the event below is raised for each touch.
    if (!bouncing.running())
        bouncing = tween()
                       .to(object, &Object::scale, {1.15f, 1.15f}, 0.15f)
                       .to(object, &Object::scale, {1, 1}, 0.15f)
                       .easeAll(Ease::Linear);
    onTouchedEvent.raise();
}
