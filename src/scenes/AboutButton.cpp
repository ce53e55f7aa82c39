#include "scenes/AboutButton.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiWebViewPopup.h"

using About = WebviewConstantUrls::About;

COMPONENT(AboutButton, Component)
FIELDS(AboutButton, about, uiText)
HANDLERS(AboutButton, OnClick)
NAMES(About, TERMS, LEGAL_SPECIFIED_COMMERCE, LEGAL_PAYMENT_SERVICES, RIGHTS, PRIVACY_POLOCY)

void AboutButton::OnClick() { ServicePopups::CreateAboutPopup(about, uiText->text)->Load(); }
