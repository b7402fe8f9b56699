// Bound values must cost nothing while they rest, and a full page must open within one frame of 33 ms.

#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/scene/Instantiate.h"
#include "engine/ui/Canvas.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/binding/TextBindings.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

constexpr int Elements = 200;

/// A page of labels, each bound to one of the page's values or to none.
Ref<SceneObject> MakePage(bool isBound) {
    const auto page = SceneObject::CreateInert("Page");
    page->Add<Rectangle>();
    page->Add<UIBinding::RootModelView>();
    page->Add<UGUIDialogPage>();
    for (int i = 0; i < Elements; ++i) {
        const auto element = SceneObject::CreateInert("Element", page);
        element->Add<Rectangle>();
        element->Add<Label>()->SetText("Falcons");
        if (isBound) element->Add<UGUITextBinding>()->Path = i % 2 ? "Title" : "BtnNum";
    }
    return page;
}

SceneObject* MakeCanvas() {
    auto* canvas = Rectangle::Create("canvas")->Object();
    canvas->Add<Canvas>();
    return canvas;
}

void FrameOfRestingPage(benchmark::State& state) {
    Engine engine;
    Instantiate(MakePage(state.range(0) != 0), MakeCanvas());
    for (int i = 0; i < 3; ++i) engine.Step(0.03f);
    for (auto _ : state) engine.Step(0.03f);
}
BENCHMARK(FrameOfRestingPage)->ArgName("bound")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

void OpenPage(benchmark::State& state) {
    Engine engine;
    SceneObject* canvas = MakeCanvas();
    const auto page = MakePage(state.range(0) != 0);
    for (auto _ : state) {
        SceneObject* opened = Instantiate(page, canvas);
        engine.Step(0.03f);
        state.PauseTiming();
        opened->DestroyNow();
        engine.Step(0.03f);
        state.ResumeTiming();
    }
}
BENCHMARK(OpenPage)->ArgName("bound")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

}  // namespace
