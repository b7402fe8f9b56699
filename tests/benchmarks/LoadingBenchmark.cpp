// What battles leave in memory, and how long the game stands still while they are loaded.

#include <benchmark/benchmark.h>

#include <cstdlib>
#include <fstream>
#include <iostream>

#include "engine/desktop/Desktop.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Scenes.h"
#include "engine/threads/MainThread.h"
#include "engine/threads/Prepared.h"
#include "game/Startup.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/boot/Level2.h"
#include "game/boot/Utils.h"
#include "game/common/DontDestroy.h"
#include "game/player/UserProfile.h"
#include "tests/benchmarks/Tour.h"
#include "tests/benchmarks/Worked.h"
#include "tests/game/SentRequests.h"

using namespace engine;

namespace {

/// What the main thread has worked, or waited for workers.
double Milliseconds() { return Worked() + Preparations::Waited(); }

// Takes the second number, the resident pages, and counts 4096 bytes for each: 25,600 pages give
// 100 MB. If the file can't be read, the result is 0.
double Megabytes() {
    double all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;  // in pages
    return resident * 4096 / (1 << 20);
}

}  // namespace

// Both routines run side by side: Travel sets _place as it goes, and Watch labels the frames with
// it.
void Tour::Start() {
    StartRoutine(Travel());
    StartRoutine(Watch());
}

// Measures one frame per pass. The posted call notes the work done so far when the main thread
// runs it, and the end of the frame takes the difference. The place is read only then, so a frame
// belongs to the place that Travel has set last.
Routine Tour::Watch() {
    for (;;) {
        MainThread::Post([this] { _began = Milliseconds(); });
        co_await NextFrame();
        co_await EndOfFrame();
        frames.push_back({Milliseconds() - _began, _place});
    }
}

Routine Tour::Travel() {
    _place = "the way into the hangar";
    co_await Until(&Level2::IsOpen);
    co_await Seconds(2);
    using enum TerrainName;
    // HL comes first and last, so that the memory after the same terrain can be compared once the
    // others have been loaded.
    for (const auto terrain : {HL, HG, HM, XS, HY, DXG, HL}) {
        const std::string name = ToText(terrain).Str();
        _place = "the way to " + name;
        Photon::PhotonPlugin::Create();
        Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(GameMode::Map_Sweep, terrain,
                                                               {{Photon::RoomPropertyKey::MissionID, 1}});
        // The battle counts as reached when the player's unit exists and Level3 is gone. Until
        // then, frames belong to the way there.
        co_await Until([] { return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player(); });
        co_await Until([] { return !Scenes::IsLoaded("Level3"); });
        co_await Seconds(1);
        _place = "the battle over " + name;
        co_await Seconds(5);
        _place = "the way back from " + name;
        ZQ::Utils::LoadLevel("Level2_3D");
        co_await Until(&Level2::IsOpen);
        co_await Seconds(2);
        // Taken after two seconds back in the hangar, so that it shows what a battle leaves
        // behind, not what it needs.
        megabytes.push_back(Megabytes());
    }
    System::Quit();
}

namespace {

void SevenBattles(benchmark::State& state) {
    constexpr size_t Worst = 20;
    // The last argument keeps a driver that is already set in the environment.
    setenv("SDL_VIDEODRIVER", "offscreen", false);
    for (auto _ : state) {
        Desktop desktop("Benchmark", 640, 360);
        Engine engine;
        Random::Shared().Seed(1);
        const SentRequests requests;
        Startup::Open("Level2_3D");
        UserProfile::Inst()->LogIn(77);
        UserProfile::Inst()->SetLevel(5);
        SceneObject* object = SceneObject::Create("Tour");
        // The tour passes through several scenes, so its object has to outlast them.
        object->Add<DontDestroy>();
        const Ref<Tour> tour = object->Add<Tour>();
        desktop.Run(engine);
        // Sorts the slowest frames to the front, then keeps 20 of them, or all if there are fewer.
        std::ranges::sort(tour->frames, std::greater(), &Tour::Frame::milliseconds);
        tour->frames.resize(std::min(tour->frames.size(), Worst));
        for (const auto& frame : tour->frames)
            std::cout << frame.milliseconds << " ms on " << frame.place << "\n";
        for (const double each : tour->megabytes) std::cout << each << " MB\n";
    }
}
BENCHMARK(SevenBattles)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
