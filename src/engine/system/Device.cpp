#include "engine/system/Device.h"

#include <SDL.h>
#include <sys/utsname.h>

#include <fstream>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/system/Options.h"
#include "engine/touch/PlatformEvents.h"

Event<bool> onPause, onFocus;
Event<std::string> onDeepLink;

static std::string ownLanguage() {
    if (!options().language.empty()) return options().language;
    std::string language = "en";
    if (SDL_Locale* wanted = SDL_GetPreferredLocales()) {
        std::string first = wanted->language ? wanted->language : "";
        if (first == "ja") language = "ja";
        if (first == "zh") language = "zh_tw";
        SDL_free(wanted);
    }
    return language;
}

static std::string ownModel() {
    std::string model;
    std::getline(std::ifstream("/sys/class/dmi/id/product_name"), model);
    return model.empty() ? "unknown" : model;
}

const Device& device() {
    static const Device device = [] {
        Device it;
        it.platform = SDL_GetPlatform();
        if (it.platform == "Mac OS X") it.platform = "macOS";
        it.model = ownModel();
        utsname names{};
        uname(&names);
        it.system = std::string(names.sysname) + " " + names.release;
        it.language = ownLanguage();
        it.version = GAME_VERSION;
#ifndef NDEBUG
        it.development = true;
#endif
        return it;
    }();
    return device;
}

bool keyPressed(const std::string& name) {
    for (const SDL_Event& event : PlatformEvents::all())
        if (event.type == SDL_KEYDOWN && !event.key.repeat && name == SDL_GetKeyName(event.key.keysym.sym))
            return true;
    return false;
}

bool keyHeld(const std::string& name) { return PlatformEvents::held(SDL_GetKeyFromName(name.c_str())); }

void openAddress(const std::string& url) {
    if (!url.starts_with("https://") && !url.starts_with("http://"))
        throw Error("only web pages open in the browser, not " + url);
    if (options().headless)
        logInfo("The browser would open " + url);
    else if (SDL_OpenURL(url.c_str()) != 0)
        logWarning("No browser opened " + url + ": " + SDL_GetError());
}

void setClipboard(const std::string& text) {
    if (SDL_SetClipboardText(text.c_str()) != 0)
        logWarning(std::string("The clipboard takes nothing: ") + SDL_GetError());
}
