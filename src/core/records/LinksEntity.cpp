#include "core/records/LinksEntity.h"

#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/services/DeviceInfo.h"
#include "engine/base/Fields.h"

FIELDS(LinkLocalized, ja, en, zhTw)
FIELDS(LinkOS, android, ios, win, mac, linux)
FIELDS(LinksEntity, notice)

std::string LinkLocalized::GetURL() const {
    Lang lang = GameData::INSTANCE->localSaveData->lang;
    return lang == Lang::ZH_TW ? zhTw : lang == Lang::JA ? ja : en;
}
Ref<LinkLocalized> LinkOS::GetOSLink() const {
    switch (service<DeviceInfo>().OS()) {
        case Platform::Mac: return mac;
        case Platform::Windows: return win;
        case Platform::iOS: return ios;
        case Platform::Android: return android;
        default: return linux;
    }
}
std::string LinkOS::GetURL() const {
    Ref<LinkLocalized> link = GetOSLink();
    return link ? link->GetURL() : "";
}
