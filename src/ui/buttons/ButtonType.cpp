#include "ui/buttons/ButtonType.h"

#include "app/SEManager.h"
#include "engine/base/Fields.h"

NAMES(ButtonType, NONE, OK, CANCEL)

void PlayButtonSE(ButtonType type) {
    if (type == ButtonType::OK) SEManager::Play(SE_TRACK::COMMON_OK);
    if (type == ButtonType::CANCEL) SEManager::Play(SE_TRACK::COMMON_CANCEL);
}
