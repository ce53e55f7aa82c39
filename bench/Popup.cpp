#include <benchmark/benchmark.h>

#include "BenchScene.h"
#include "engine/draw/Font.h"
#include "engine/draw/Text.h"
#include "engine/scene/Assets.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"

// How long the frame takes in which a popup opens. The first popup also has to draw new letters; prepare()
// loads what the logo and the title have loaded by then.

namespace {

void prepare() {
    newBenchScene();
    instantiate(findTemplate("Popups"));
    instantiate(findTemplate("ListRow"))->find("Title")->get<Text>()->text = "タイトル";
    for (const char* font : {"text_button", "text_long"}) {
        auto text = instantiate(findTemplate("Label"))->get<Text>();
        text->text = "OK";
        text->font = findAsset<Font>(font);
    }
    findTemplate("UiYesNoPopup");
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
