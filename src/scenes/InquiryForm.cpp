#include "scenes/InquiryForm.h"

#include "core/CryptoUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/system/Device.h"

static std::string inSmallLetters(std::string text) {
    for (char& letter : text) letter = char(std::tolower(static_cast<unsigned char>(letter)));
    return text;
}

void InquiryForm::Open() {
    const LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    std::string address = LocalizeHolder::INSTANCE->GetText("inquiry_url") +
                          "?uid=" + std::to_string(save.userId) + "&os=" + inSmallLetters(device().platform) +
                          "&os_ver=" + device().system + "&device=" + device().model +
                          "&app_ver=" + GameData::INSTANCE->sessionData->appVersion +
                          "&lang=" + inSmallLetters(UserDataManager::GetLangString()) +
                          "&isu=" + CryptoUtil::CreateMD5(save.uuid);
    std::erase(address, ' ');
    openAddress(address);
}
