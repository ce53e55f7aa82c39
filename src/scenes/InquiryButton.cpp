#include "scenes/InquiryButton.h"

#include "core/CryptoUtil.h"
#include "core/GameData.h"
#include "core/PackageConfig.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/system/Device.h"

COMPONENT(InquiryButton, Component)
HANDLERS(InquiryButton, OnBtnInquiry)

void InquiryButton::OnCreated() { object.show(PackageConfig::hasInquiryPage); }

static std::string inSmallLetters(std::string text) {
    for (char& letter : text) letter = char(std::tolower(static_cast<unsigned char>(letter)));
    return text;
}

// Spaces are left out. Other signs that an address can't hold are written as their bytes, such as %2F for a
// slash.
static std::string encoded(const std::string& value) {
    constexpr std::string_view digits = "0123456789ABCDEF", marks = "-_.~";
    std::string safe;
    for (unsigned char letter : value) {
        if (letter == ' ') continue;
        if (letter < 128 && (std::isalnum(letter) || marks.find(char(letter)) != marks.npos))
            safe += char(letter);
        else
            safe += {'%', digits[letter / 16], digits[letter % 16]};
    }
    return safe;
}

void InquiryButton::OnBtnInquiry() {
    const LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    std::string address = LocalizeHolder::INSTANCE->GetText("inquiry_url") +
                          "?uid=" + std::to_string(save.userId) +
                          "&os=" + encoded(inSmallLetters(device().platform)) +
                          "&os_ver=" + encoded(device().system) + "&device=" + encoded(device().model) +
                          "&app_ver=" + encoded(GameData::INSTANCE->sessionData->appVersion) +
                          "&lang=" + inSmallLetters(UserDataManager::GetLangString()) +
                          "&isu=" + CryptoUtil::CreateMD5(save.uuid);
    openAddress(address);
}
