/*
 * Times the frames of a battlefield, once with a varying number of computer pilots and once in an
 * online room. Both let the battle run before they measure, so that its start does not count. In
 * the room, the benchmark itself plays the other devices and sends the states of their planes
 * between frames.
 */
#include <benchmark/benchmark.h>

#include "tests/game/battle/RemoteRoom.h"
#include "tests/pilots/Battlefield.h"

namespace {

/// Measures computer pilots who fight over real land.
void StepPilots(benchmark::State& state) {
    Battlefield field("HL");
    field.AddMany(static_cast<int>(state.range(0)));
    for (int frame = 0; frame < 600; ++frame) field.Step();
    for (auto _ : state) field.Step();
}
BENCHMARK(StepPilots)->Arg(0)->Arg(4)->Arg(8)->Arg(16)->Iterations(3000)->Unit(benchmark::kMicrosecond);

/// Measures eight planes in a room on a server, of which so many are flown by other devices.
void StepOnline(benchmark::State& state) {
    constexpr int Planes = 8, StatesPerSecond = 15;
    const int others = static_cast<int>(state.range(0));
    Battlefield field("Pages");
    const auto room = RemoteRoom::Enter(GameMode::Test);
    RemoteRoom::BeginBattle();
    const auto placeOf = [](int i) {
        return engine::Vector3(500 * static_cast<float>(i) + 1, 1500, 200.0f * static_cast<float>(i % 2) + 1);
    };
    // Planes of other devices get the numbers from 2 on, which Move uses below, and the rest count
    // from 501. With four others, these are 2 to 5 and 505 to 508.
    for (int i = 0; i < Planes; ++i)
        room->Join(
            RemoteRoom::Plane((i < others ? 2 : 501) + i, i % 2 ? Camp::Red : Camp::Blue, {placeOf(i), {}}));
    float untold = 0, flown = 0;
    const auto step = [&] {
        field.Step();
        flown += Battlefield::FrameTime;
        untold += Battlefield::FrameTime * StatesPerSecond;
        // Counts the states that are due. Whatever exceeds 1 is kept for the next frames, so that
        // the rate stays at 15 per second on average.
        if (untold < 1) return;
        untold -= 1;
        for (int i = 0; i < others; ++i)
            room->Move(2 + i, {0, placeOf(i) + engine::Vector3(0, 0, 250 * flown), {}, 50},
                       static_cast<uint32_t>(engine::Time::SinceStart() * 1000));
    };
    for (int frame = 0; frame < 100; ++frame) step();
    for (auto _ : state) step();
}
BENCHMARK(StepOnline)->Arg(0)->Arg(4)->Arg(8)->Iterations(1000)->Unit(benchmark::kMicrosecond);

}  // namespace
