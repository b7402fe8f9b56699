// Bound values must cost nothing while they rest, and a full page must open within one frame of 33 ms.

#include <benchmark/benchmark.h>

#include <algorithm>
#include <iostream>

#include "engine/Engine.h"
#include "engine/scene/Instantiate.h"
#include "engine/ui/Canvas.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/chat/pages/Social_Chat.h"
#include "game/player/TimeManager.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/binding/TextBindings.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/benchmarks/Hangar.h"
#include "tests/benchmarks/Pictures.h"
#include "tests/benchmarks/Worked.h"
#include "tests/pictures/Samples.h"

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

double TimeOf(const std::function<void()>& work) {
    const double before = Worked();
    work();
    return Worked() - before;
}

/// The pages with sample content, but for the battle's, whose sample builds a battlefield. The map is opened
/// as the hangar does it.
std::vector<Sample> PagesOfHangar() {
    std::vector<Sample> pages = AllSamples();
    std::erase_if(pages, [](const Sample& page) {
        return page.name == "HUDPage" || page.name.starts_with("MapUIPage");
    });
    pages.push_back({"MapUIPage", [] { PageMgr::ShowBasePage("MapUIPage"); }});
    return pages;
}

/// How much longer the frame takes in which a page opens than those that only show it, for the first time and
/// again. It prints the slow ones.
void OpenEveryPage(benchmark::State& state) {
    constexpr double Slow = 20;
    const Pictures pictures;
    Pictures::Begin();
    Screen::SetSize(Pictures::Width / 4, Pictures::Height / 4);
    Hangar hangar;
    Screen::SetSize(Pictures::Width, Pictures::Height);
    const auto draw = [&] {
        hangar.Step();
        Pictures::Finish();
    };
    const auto rest = [&] {
        Renderer::SetActive(nullptr);
        for (int i = 0; i < 30; ++i) hangar.Step();
        Pictures::Begin();
        for (int i = 0; i < 2; ++i) draw();
    };
    const auto timeOfNext = [&](const Sample& page) {
        rest();
        const double opening = TimeOf([&] {
            page.show();
            draw();
        });
        rest();
        const double open = TimeOf(draw);
        PageMgr::HideAllPopPage();
        return opening - open;
    };
    double slowest = 0;
    for (auto _ : state)
        for (const Sample& page : PagesOfHangar()) {
            const double first = timeOfNext(page), again = timeOfNext(page);
            slowest = std::max({slowest, first, again});
            if (first > Slow || again > Slow)
                std::cout << page.name << ": " << first << " ms, again " << again << " ms\n";
        }
    state.counters["slowest"] = slowest;
}
BENCHMARK(OpenEveryPage)->Iterations(1)->Unit(benchmark::kMillisecond);

/// How much longer than resting ones a frame takes in which a chat with hundreds of messages opens, and how
/// much longer at most while the player races through them.
void ScrollChat(benchmark::State& state) {
    const Pictures pictures;
    Hangar hangar;
    const auto draw = [&] {
        hangar.Step();
        Pictures::Finish();
    };
    Pictures::Begin(draw);
    const auto rest = [&] {
        for (int i = 0; i < 30; ++i) draw();
        return TimeOf(draw);
    };
    const std::vector<Sample> samples = AllSamples();
    const auto chat = std::ranges::find(samples, "Social_Global", &Sample::name);
    const double before = rest();
    state.counters["opening"] = TimeOf([&] {
                                    chat->show();
                                    draw();
                                }) -
                                before;
    const double resting = rest();
    auto* list = dynamic_cast<Social_Chat*>(PageMgr::GetPage("Social_Global"))->Scroll.Get();
    double scrolling = 0, arriving = 0;
    for (auto _ : state) {
        for (int step = 60; step >= 0; --step) {
            list->SetVerticalPosition(static_cast<float>(step) / 60);
            scrolling = std::max(scrolling, TimeOf(draw) - resting);
        }
        for (int step = 0; step < 60; ++step) {
            AVChatMessageHandler* messages = AVChatMessageHandler::Inst();
            const auto message = Make<TextMessage>("Message " + std::to_string(step), "Ana");
            message->Id = "new " + std::to_string(step);
            message->ServerTimestamp = TimeManager::Inst()->ServerTime_MS();
            messages->GlobalMessages.push_back(message);
            messages->UpdateWorldMsg();
            arriving = std::max(arriving, TimeOf(draw) - resting);
        }
    }
    state.counters["scrolling"] = scrolling;
    state.counters["arriving"] = arriving;
}
BENCHMARK(ScrollChat)->Iterations(2)->Unit(benchmark::kMillisecond);

}  // namespace
