#include "ui/texts/UiIconTextPair.h"

#include "core/CommonUtil.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/layout/UILayout.h"
#include "ui/texts/ColorVar.h"

COMPONENT(UiIconTextPair, Component)
FIELDS(UiIconTextPair, format, txtName, txtCount, imgIcon, textLayout, imgDecoItemBg, notEnoughColor)

static const std::string TOKEN_COUNT = "{count}";

void UiIconTextPair::Init(const Data& data) {
    txtName->text = data.name;
    txtName->object.show(!data.name.empty());
    std::string count = format;
    if (auto at = count.find(TOKEN_COUNT); at != std::string::npos)
        count.replace(at, TOKEN_COUNT.size(), data.count);
    txtCount->text = data.countNotEnough ? CommonUtil::CreateColorText(notEnoughColor->value, count) : count;
    imgIcon->sprite = data.iconSprite;
    textLayout->Layout();
    imgDecoItemBg->object.show(data.showBg);
}
