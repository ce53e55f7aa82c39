#include <benchmark/benchmark.h>

#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Resources.h"
#include "engine/draw/Camera.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Text.h"
#include "engine/draw/Window.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Engine.h"
#include "ui/PopupManager.h"
#include "ui/UiOkPopup.h"
#include "ui/UiPopupScript.h"
#include "ui/UiYesNoPopup.h"

// The frame in which a popup opens. The very first one also reads its template and a font, and shows new
// letters; what the title has shown before is there.

namespace {

void prepare() {
    Engine::endScene();
    if (!Window::isOpen()) {
        Window::open("bench", 720, 1280, true);
        Pictures::open(CONTENT_DIR "/pictures");
        FontFile::openFolder(CONTENT_DIR "/fonts");
        setResourceFolder(CONTENT_DIR);
        loadAssets(SOURCE_DIR "/content/assets");
        loadTemplates(SOURCE_DIR "/content/templates");
        GameData::INSTANCE = make<GameData>();
        GameData::INSTANCE->localSaveData = make<LocalSaveData>();
        MasterTables::LoadLocal(Lang::JA);
    }
    newObject("camera")->add<Camera>();
    instantiate(findTemplate("Popups"));
    instantiate(findTemplate("ListRow"))->find("Title")->get<Text>()->text = "タイトル";
    Engine::run(0.1f);
}

void open() {
    auto question = PopupManager::Instance()->CreateYesNoPopup({});
    question->SetTitleFromKey("common_download");
    question->SetBodyTextFromKey("common_download_body", 12);
}

void close() {
    PopupManager::Instance()->CloseAllNonModalPopups();
    Engine::run(0.1f);
}

}  // namespace

static void theFirstPopup(benchmark::State& state) {
    prepare();
    for (auto _ : state) {
        open();
        Engine::runFrame(1 / 60.f);
    }
    close();
}
BENCHMARK(theFirstPopup)->Iterations(1)->Unit(benchmark::kMillisecond);

static void anotherPopup(benchmark::State& state) {
    prepare();
    for (auto _ : state) {
        open();
        Engine::runFrame(1 / 60.f);
        state.PauseTiming();
        close();
        state.ResumeTiming();
    }
}
BENCHMARK(anotherPopup)->Unit(benchmark::kMillisecond);

static void aFrameWithoutPopup(benchmark::State& state) {
    prepare();
    for (auto _ : state) Engine::runFrame(1 / 60.f);
}
BENCHMARK(aFrameWithoutPopup)->Unit(benchmark::kMillisecond);
