#include "features/inbox/UiInboxScrollItem.h"

#include <algorithm>
#include <regex>

#include "app/SpriteDirectory.h"
#include "app/UserIdFormatter.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/mainscreen/MenuPlace.h"
#include "ui/buttons/UiButton.h"
#include "ui/texts/ColorVar.h"

COMPONENT(UiInboxScrollItem, Component)
FIELDS(UiInboxScrollItem, icon, iconBg, title, details, receivedInfo, btnTake, btnFind, warningTextColor)
HANDLERS(UiInboxScrollItem, OnBtnTake, OnBtnGotoMenu)

static const LocalizeHolder& texts() { return *LocalizeHolder::INSTANCE; }

std::string UiInboxScrollItem::NameOf(const Inbox& what) {
    if (what.presentType == PresentType::NONE) return texts().GetText("inbox_message");
    return texts().GetPresentName(what.presentType, what.presentCode);
}
Ref<Sprite> UiInboxScrollItem::PictureOf(const Inbox& what) {
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    switch (what.presentType) {
        case PresentType::NONE: return sprite("icon_mail");
        case PresentType::MILE: return sprite("point");
        default: return sprites.GetPresentSprite(what.presentType, what.presentCode);
    }
}

// The last id that the message names, unless it is the player's own id or farm name.
static std::string playerNamedIn(const std::string& message) {
    static const std::regex id("[0-9]{3}-[0-9]{3}-[0-9]{3}");
    std::string found;
    for (std::sregex_iterator each(message.begin(), message.end(), id), end; each != end; ++each) {
        std::string digits = UserIdFormatter::DigitsOf(each->str());
        bool isOwn =
            std::stoi(digits) == UserDataManager::GetUserId() || digits == UserDataManager::GetFarmName();
        found = isOwn ? "" : each->str();
    }
    return found;
}

void UiInboxScrollItem::Init(const Ref<Inbox>& shown) {
    present = shown;
    warningAdded = false;
    PresentType type = present->presentType;
    icon->sprite = PictureOf(*present);
    iconBg->show(type == PresentType::ITEM || type == PresentType::DECO);
    title->text = NameOf(*present);
    if (type != PresentType::NONE && type != PresentType::CARD)
        title->text += " " + texts().GetText("common_number", present->presentCount);
    details->text = present->message;
    btnTake->object.show(!present->receivedAt);
    btnTake->interactable = true;
    receivedInfo->object.show(present->receivedAt > 0);
    if (present->receivedAt)
        receivedInfo->text = localDate(present->receivedAt).text("yyyy/M/d\nHH:mm") + "\n" +
                             texts().GetText("popup_inbox_mes_received_info");
    findID = friendSearch() ? playerNamedIn(present->message) : "";
    btnFind->show(!findID.empty());
    FitDetails();
}

// The row grows with what it says.
void UiInboxScrollItem::FitDetails() {
    constexpr float LEAST = 84, BESIDE_TWO_BUTTONS = 140;
    Object& text = details->object;
    float around = object.size.y - text.size.y;
    text.size.y = std::max(details->preferredSize().y, btnFind->shown() ? BESIDE_TWO_BUTTONS : LEAST);
    object.size.y = around + text.size.y;
}

void UiInboxScrollItem::Warn(const std::string& warning) {
    if (warningAdded) return;
    warningAdded = true;
    btnTake->interactable = false;
    details->text +=
        "<br>" + CommonUtil::CreateColorText(warningTextColor->value,
                                             "※" + texts().GetText("popup_inbox_warning_format", warning));
    FitDetails();
}

void UiInboxScrollItem::OnBtnGotoMenu() {
    onFind();
    friendSearch()(findID);
}
