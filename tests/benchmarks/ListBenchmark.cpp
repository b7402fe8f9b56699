// Scrolling a long list must not cost more than scrolling a short one.

#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "game/ui/binding/ListBindings.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/binding/TextBindings.h"
#include "tests/benchmarks/HangarModel.h"

using namespace engine;

namespace {

// Serves as the height of a row and as the distance scrolled per frame, so that both stay equal.
constexpr float RowHeight = 106;

Ref<Template> MakeRow() {
    const auto row = Make<Template>();
    row->root = SceneObject::CreateInert("Row");
    row->root->Add<Rectangle>()->SetSizeDelta({600, RowHeight});
    row->root->Add<Image>();
    // Each string names the object and is the path of its binding, so it has to match a property
    // of PlaneRow.
    for (const char* path : {"Name", "Level"}) {
        const auto text = SceneObject::CreateInert(path, row->root);
        text->Add<Rectangle>();
        text->Add<Label>();
        text->Add<UGUITextBinding>()->Path = path;
    }
    return row;
}

SceneObject* MakeList(int rows) {
    const auto model = Make<HangarModel>();
    for (int i = 0; i < rows; ++i) {
        const auto plane = Make<PlaneRow>();
        plane->Name = "Kite " + std::to_string(i);
        plane->Level = i;
        model->Planes.Add(plane);
    }
    SceneObject* canvas = Rectangle::Create("Canvas")->Object();
    canvas->Add<Canvas>();
    auto* list = Rectangle::Create("List", canvas);
    list->SetSizeDelta({600, 800});
    list->Object()->Add<UIBinding::RootModelView>()->SetContext(model, false);
    auto* content = Rectangle::Create("Content", list->Object());
    // Anchors and pivot lie at the top edge, so that a growing y moves the content up and shows
    // later rows.
    content->SetAnchors({0, 1}, {1, 1});
    content->SetPivot({0.5f, 1});
    auto* scroll = list->Object()->Add<ScrollView>();
    scroll->content = content;
    scroll->horizontal = false;
    auto* binding = content->Object()->Add<UGUILoopItemBinding>();
    binding->Path = "Planes";
    binding->Template = MakeRow();
    return content->Object();
}

/// Scrolls so that each frame shows another row.
void ScrollList(benchmark::State& state) {
    Engine engine;
    SceneObject* content = MakeList(static_cast<int>(state.range(0)));
    Rectangle* place = Rectangle::Of(content);
    engine.Step(0.03f);
    // The list is 800 high. For 50 rows, the content measures 5300, and the end lies at 4500.
    const float end = static_cast<float>(state.range(0)) * RowHeight - 800;
    for (auto _ : state) {
        const float next = place->AnchoredPosition().y + RowHeight;
        // Jumps back to the top before the end is passed, so that any number of iterations can
        // run. With 50 rows, 4452 is the last position, since 4558 would exceed 4500.
        place->SetAnchoredPosition({0, next < end ? next : 0});
        engine.Step(0.03f);
    }
    // Shows beside the time how many row objects exist, to compare 50 rows with 1000.
    state.counters["row views"] = content->ChildCount();
}
BENCHMARK(ScrollList)->ArgName("rows")->Arg(50)->Arg(1000)->Unit(benchmark::kMicrosecond);

}  // namespace
