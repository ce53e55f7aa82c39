#include "app/ReadTextFile.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/base/Resources.h"
#include "engine/draw/Text.h"

COMPONENT(ReadTextFile, Component)
FIELDS(ReadTextFile, loadTextFileText, readTextName)

void ReadTextFile::OnCreated() {
    if (loadTextFileText) loadTextFileText->text = GetTextFromAsset();
}

std::string ReadTextFile::CreateSuffixedTextName() const {
    Lang lang = UserDataManager::GetLang();
    return readTextName + (lang == Lang::JA ? "_ja" : lang == Lang::ZH_TW ? "_zh_tw" : "");
}

std::string ReadTextFile::GetTextFromAsset() const {
    for (const std::string& name : {CreateSuffixedTextName(), readTextName})
        if (std::string file = "Text/" + name + ".txt"; hasResource(file)) return readText(file);
    logError(readTextName + "が見つかりません。");  // "can't be found"
    return "";
}
