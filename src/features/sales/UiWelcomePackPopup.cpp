#include "features/sales/UiWelcomePackPopup.h"

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/WelcomePackageData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/WelcomePackageHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/texts/UiImageText.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(UiWelcomePackPopup, Component)
FIELDS(UiWelcomePackPopup, title, okText, imgTop, txtRemainingTime, amountsParent, pretend, iconAmount)
HANDLERS(UiWelcomePackPopup, OnClickOk)

Handle<UiWelcomePackPopup> UiWelcomePackPopup::CreateWelcomePackPopup(int packageId,
                                                                      const Action<int>& onBtnOk) {
    auto popup = PopupManager::Instance()->CreatePopup<UiWelcomePackPopup>(false);
    popup->Init(packageId, onBtnOk);
    return popup;
}

void UiWelcomePackPopup::Init(int packageId, const Action<int>& whenOk) {
    id = packageId;
    onBtnOk = whenOk;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    title->text = texts.GetWelcomePackPopupHeaderTitleName(id);
    imgTop->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::WELCOME_SHOP_POPUP, id);
    txtRemainingTime->StartProgress(CommonUtil::DeviceTime(),
                                    UserDataManager::FindWelcomePackageStatus(id)->unlockEndTime);
    okText->text =
        onBtnOk ? UserDataManager::GetIapProductCostText(WelcomePackageHolder::INSTANCE->FindProductId(id))
                : texts.GetText("popup_welcome_pack_announced");
    pretend->show(bool(onBtnOk));
    ShowContents();
    SpreadFewRows();
}

// All jewels stand in the first row, added up. Its text can also tell how many are paid and how many free.
void UiWelcomePackPopup::ShowContents() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    int free = 0, paid = 0;
    List<Ref<WelcomePackage>> others;
    for (const Ref<WelcomePackage>& row : WelcomePackageHolder::INSTANCE->FindItemsByPackageId(id)) {
        if (row->present_type == PresentType::JEWEL_FREE)
            free = row->count;
        else if (row->present_type == PresentType::JEWEL_PAID)
            paid = row->count;
        else
            others.add(row);
    }
    if (free > 0 || paid > 0)
        AddRow(sprites.GetSingleSprite(SpriteSingleType::JEWEL),
               texts.GetText("popup_welcome_pack_jewel_format", free + paid, paid, free));
    for (const Ref<WelcomePackage>& row : others)
        AddRow(sprites.GetPresentSprite(row->present_type, row->present_id_in_type),
               texts.GetPresentInWords(row->present_type, row->present_id_in_type, row->count));
}
void UiWelcomePackPopup::AddRow(const Ref<Sprite>& icon, const std::string& amount) {
    instantiate(iconAmount, amountsParent)->Init({icon, amount});
}

// A list of at most `welcome_pack_reflect_layout` rows takes its spacing from the settings.
void UiWelcomePackPopup::SpreadFewRows() {
    const SettingHolder& settings = *SettingHolder::INSTANCE;
    if (settings.FindValueByKey("welcome_pack_reflect_layout") < amountsParent->childCount()) return;
    auto layout = amountsParent->get<AutoLayout>();
    layout->top = float(settings.FindValueByKey("welcome_pack_popup_paddingTop"));
    layout->spacing.y = float(settings.FindValueByKey("welcome_pack_popup_spacingVert"));
}

void UiWelcomePackPopup::OnClickOk() {
    if (onBtnOk)
        onBtnOk(id);
    else
        Close();
}
void UiWelcomePackPopup::Close() { object.get<UiPopupScript>()->Close(); }
