#include "engine/system/MainLoop.h"

#include <SDL.h>
#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <algorithm>
#include <csignal>
#include <filesystem>
#include <memory>
#include <random>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Random.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Window.h"
#include "engine/scene/Engine.h"
#include "engine/scene/FrameStep.h"
#include "engine/scene/Scenes.h"
#include "engine/system/AtStart.h"
#include "engine/system/Content.h"
#include "engine/system/Device.h"
#include "engine/system/Options.h"
#include "engine/system/SoundFile.h"
#include "engine/system/WebRequest.h"
#include "engine/touch/PlatformEvents.h"
#include "engine/touch/TouchInput.h"

static constexpr double frameSeconds = 1 / 60.0;
static constexpr double longestFrame = 0.1;  // after a hitch, the game goes on as if it had been this long
static constexpr int logicalWidth = 720, logicalHeight = 1280;

static bool ending = false;
void quit() { ending = true; }  // declared in Device.h

// SDL hears Ctrl-C by itself, but not that the terminal closes.
static volatile std::sig_atomic_t terminalIsGone = 0;
static void hearTerminal() {
    if (std::signal(SIGHUP, [](int) { terminalIsGone = 1; }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}
bool MainLoop::over() { return ending; }

static double now() { return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency()); }

// Also saves the preferences, since a phone's system may end a game in the background without notice.
static void pause(bool on) {
    Engine::guarded("pausing the game", [on] { onPause.raise(on); });
    if (on) Preferences::flush();
}

// ---- what the platform reports of the program itself
static void hearPlatform() {
    if (terminalIsGone) quit();
    for (const SDL_Event& event : PlatformEvents::all()) {
        if (event.type == SDL_QUIT) quit();
        if (event.type == SDL_APP_WILLENTERBACKGROUND) pause(true);
        if (event.type == SDL_APP_DIDENTERFOREGROUND) pause(false);
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED)
            onFocus.raise(true);
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
            onFocus.raise(false);
        if (event.type == SDL_DROPFILE) {  // SDL's event for an address that the game was opened with
            std::unique_ptr<char, void (*)(void*)> address(event.drop.file, SDL_free);
            onDeepLink.raise(address.get());
        }
    }
}
static const EachFrame platform(FrameStep::Input, hearPlatform);
static const EachFrame answers(FrameStep::Web, WebRequest::advanceAll);

// ---- beginning
// Throws Error if there is no display. SDL would open an invisible window there.
static void findDisplay() {
    bool open = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    std::string driver = open ? SDL_GetCurrentVideoDriver() : "offscreen";
    if (driver == "offscreen" || driver == "dummy")
        throw Error("There is no display to open a window on; --headless plays without one.");
}

// Without --size, the window has the game's logical size. One that is too large for the desktop becomes
// smaller, or its title bar and lowest buttons would be out of reach.
static void openWindow() {
    if (!options().headless) findDisplay();
    int width = options().width, height = options().height;
    if (!width) {
        width = logicalWidth;
        height = logicalHeight;
    }
    SDL_Rect room;
    if (!options().headless && SDL_GetDisplayUsableBounds(0, &room) == 0) {
        double scale = std::min({1.0, double(room.w) / width, room.h * 0.9 / height});
        width = std::max(int(width * scale), 1);
        height = std::max(int(height * scale), 1);
    }
    Window::open("Pomu Farm", width, height, options().headless);
    if (!options().headless) Window::showIcon(options().content + "/web/app_icon.png");
}

// Where the player's preferences lie.
static std::string dataFolder() {
    if (!options().data.empty()) return options().data;
    std::unique_ptr<char, void (*)(void*)> own(SDL_GetPrefPath("", "pomu-farm"), SDL_free);
    if (!own) throw Error(std::string("there is no place for the player's data: ") + SDL_GetError());
    return own.get();
}

void MainLoop::open() {
    ending = false;
#ifdef __GLIBC__
    // Memory for reading pages of pictures goes back to the system; what each frame allocates stays.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 16 << 20);
#endif
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");        // a finger is no mouse
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the click that brings the game back counts, too
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");  // the game handles the back button
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");   // a farm that is only open lets the screen sleep
    // What an input method is composing comes in one piece, however long it is.
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    if (!std::filesystem::is_directory(options().content))
        throw Error("there is no content in " + options().content +
                    "; build it first, or name its folder with --content");
    Preferences::open(dataFolder());
    openWindow();
    hearTerminal();
    Window::paintsFrames = !(options().headless && options().fast);
    openMixer();
    openContent(options().content, false);
    seedRandom(options().seed ? options().seed : std::random_device()());
    if (options().fast) driveDeviceTime(options().now ? options().now : deviceTime());
    printsMessages = device().development;  // players need none
}

void MainLoop::start() {
    AtStart::runAll();
    loadScene(options().scene);
}

// ---- frames
// Waits until the next frame is due, and returns the seconds since the last one.
static double waitForFrame() {
    static double last = now() - frameSeconds;
    double due = last + Window::pace.frameSeconds(), early = due - now();
    if (early > 0 && WebRequest::underWay()) {  // answers need several steps: don't take a frame for each
        WebRequest::advanceFor(float(early));
        early = due - now();
    }
    if (early > 0) SDL_Delay(Uint32(early * 1000));
    double passed = now() - last;
    last += passed;
    return passed;
}

// For a fast game: while a request is under way, frames take real time, since the server does so, too.
static double waitForServer() {
    if (WebRequest::underWay()) WebRequest::wait(float(frameSeconds));
    return frameSeconds;
}

void MainLoop::runFrame() {
    double passed = options().fast ? waitForServer() : waitForFrame();
    Engine::runFrame(float(std::min(passed, longestFrame)), float(passed));
}

// Goes on until no request was under way for some frames. Seconds wouldn't do: in a fast game, each has
// minutes of game time, in which there is always a new request.
void MainLoop::close() {
    constexpr int silence = 15;     // frames
    constexpr double patience = 5;  // seconds
    Window::hide();
    TouchInput::current().select(nullptr);  // ends a text input, so that its text counts
    pause(true);
    double start = now();
    for (int quiet = 0; quiet < silence && now() - start < patience;) {
        runFrame();
        quiet = WebRequest::underWay() ? 0 : quiet + 1;
    }
    Preferences::flush();
    Engine::endScene();  // ends all routines while what they hold still exists
}
