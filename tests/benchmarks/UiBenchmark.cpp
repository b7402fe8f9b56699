// A page that nobody touches should cost nearly nothing.

#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LineLayout.h"
#include "engine/ui/SizeFitter.h"
#include "tests/benchmarks/Allocations.h"

using namespace engine;

namespace {

/// Creates a list of 100 rows, and returns the last label.
Label* MakePage() {
    auto* canvas = Rectangle::Create("canvas");
    canvas->Object()->Add<Canvas>();
    auto* list = Rectangle::Create("list", canvas->Object());
    list->Object()->Add<ColumnLayout>();
    list->Object()->Add<SizeFitter>()->SetVerticalFit(FitMode::PreferredSize);
    Label* label = nullptr;
    for (int i = 0; i < 100; ++i) {
        auto* row = Rectangle::Create("row", list->Object());
        row->Object()->Add<Image>();
        row->Object()->Add<RowLayout>();
        Rectangle::Create("icon", row->Object())->Object()->Add<Image>();
        auto* text = Rectangle::Create("text", row->Object())->Object()->Add<Label>();
        text->SetText("Homing missile " + std::to_string(i));
        label = text;
    }
    return label;
}

void UnchangedPage(benchmark::State& state) {
    Engine engine;
    const Label* label = MakePage();
    // The first frames settle the layout and build the meshes. They run before the version and the
    // allocations are noted, so that only a page at rest is measured.
    for (int i = 0; i < 3; ++i) engine.Step(0.03f);
    const int version = label->Mesh().version;
    const size_t before = Allocations();
    for (auto _ : state) engine.Step(0.03f);
    // Allocations are a mean per frame, but rebuilds are a total over the whole run, so even a
    // single rebuild shows as 1. Only the label of the last row is watched.
    state.counters["allocations"] =
        static_cast<double>(Allocations() - before) / static_cast<double>(state.iterations());
    state.counters["rebuilds"] = label->Mesh().version - version;
}
BENCHMARK(UnchangedPage)->Unit(benchmark::kMicrosecond);

void OneTextOfAListChanges(benchmark::State& state) {
    Engine engine;
    Label* label = MakePage();
    int seconds = 0;
    for (auto _ : state) {
        // Counting up gives "1", "2" and so on, so that no frame gets the text that the label
        // already has. Nothing is stepped beforehand, so the first measured frame also has to set
        // up all 100 rows.
        label->SetText(std::to_string(++seconds));
        engine.Step(0.03f);
    }
}
BENCHMARK(OneTextOfAListChanges)->Unit(benchmark::kMicrosecond);

}  // namespace
