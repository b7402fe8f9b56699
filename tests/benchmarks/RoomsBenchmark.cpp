/*
 * Measures how much a room server works for one second of battles. The pilots are clients in the
 * same process, which connect to the server over the loopback address. One loop drives them all:
 * it steps the engine, then updates the pilots, then the server, and only the last part is timed.
 * Before the measurement, the pilots connect, open rooms, join them and start to fight, and each
 * stage waits until all of them have finished the one before.
 */
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/OnlineRoom.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/net/UnitStates.h"
#include "game/common/assets/ABManager.h"
#include "game/config/GameMode.h"
#include "localserver/battle/rooms/BattleLeaders.h"
#include "localserver/battle/rooms/RoomServer.h"
#include "localserver/player/Players.h"
#include "tests/benchmarks/Worked.h"
#include "tests/engine/WaitFor.h"

using namespace engine;
using namespace Photon;
using Code = PlaneEventCode;

namespace {

constexpr int PlayersPerBattle = 8;
constexpr float Step = 0.01f;

/// A player who sends the states of his plane, and begins and ends a burst of fire each second.
class Pilot : public OnlineRoom {
public:
    explicit Pilot(const Text& userId) {
        LocalPlayer()->UserId = userId;
        ChangePlayerProperties({{"Plane", "C01"}, {"Cannon", "C2"}, {"Missile", "M2"}});
        SerializeRate = 15;
    }
    // Answers the events that lead into a battle, as the server expects replies from each player.
    // The plane is observed only when the units join, and SyncTime marks the beginning of the
    // fight. Once fights is true, it stays so.
    void CallEvent(uint8_t code, const Boxed&, int) override {
        if (code == Code::StartLoadBattlefield) Raise(Code::ChangeSceneState, uint8_t{1});
        if (code == Code::UnitJoinBattlefield) {
            Raise(Code::LoadingSceneUnloaded, uint8_t{1});
            Observe(UnitStates::ViewId(LocalPlayer()->ActorNr), _plane.Get());
        }
        fights = fights || code == Code::SyncTime;
    }
    void Update() override {
        OnlineRoom::Update();
        if (!fights || Time::SinceStart() < _nextShot) return;
        // Half a second lies between two events. Odd shots press the cannon and even ones release
        // it, so a burst begins each second and lasts for half of it.
        _nextShot = Time::SinceStart() + 0.5;
        Raise(Code::CannonFire, RoomTable{{CloudMsgKey::actorNr, LocalPlayer()->ActorNr},
                                          {CloudMsgKey::fireId, ++_shots},
                                          {CloudMsgKey::isCannonPressed, _shots % 2 == 1}});
    }

    bool opensRoom = false, fights = false;

private:
    struct Plane : Shared, IObserved {
        void SerializeState(FieldStream& stream, uint32_t) override { stream(position, angles, ping); }
        Vector3 position, angles;
        int ping = 0;
    };

    const Ref<Plane> _plane = Make<Plane>();
    double _nextShot = 0;
    int _shots = 0;
};

/// How long the server works for one second of so many battles with eight players each.
void ServeBattles(benchmark::State& state) {
    Engine engine;
    AddTemplateReaders();
    GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    const std::string folder = Files::TemporaryFolder() + "/battles";
    const int players = static_cast<int>(state.range(0)) * PlayersPerBattle;
    // All pilots come from one address, so the limit per address has to admit all of them: 160 for
    // 20 battles.
    RoomServer server(0, BattleLeaders(folder), {.maxPerAddress = players});
    std::vector<Ref<Pilot>> pilots;
    double worked = 0;
    // Lets engine time pass in steps of 0.01 seconds. The clock runs only around the server's
    // update, so the work of the pilots does not count.
    const auto pass = [&](float seconds) {
        for (float time = 0; time < seconds; time += Step) {
            engine.Step(Step);
            for (const auto& pilot : pilots) pilot->Update();
            const double start = Worked();
            server.Update();
            worked += Worked() - start;
        }
    };
    // On a busy machine, players come late.
    const auto passUntil = [&](auto isReady) {
        // Goes on one step at a time until all pilots are ready. The result is false if that did
        // not happen.
        return WaitFor([&] { return std::ranges::all_of(pilots, isReady); }, [&] { pass(Step); });
    };
    Players known(folder);
    for (int i = 0; i < players; ++i) {
        const Text userId = Format("player{0}", i);
        known.Open(userId.Str(), "phone");
        pilots.emplace_back(Make<Pilot>(userId))->Connect("127.0.0.1", server.Port());
    }
    // The server has not been updated yet, so the accounts are in the folder before it handles the
    // first pilot.
    known.Save();
    passUntil(&Pilot::IsConnected);
    const RoomOptions options{.MaxPlayers = PlayersPerBattle,
                              .CustomRoomProperties = {{RoomSearchKey::GameModeKey, GameMode::PHOTON_VER_4V4},
                                                       {RoomPropertyKey::Terrain, uint8_t{1}}}};
    // The first of each eight pilots opens a room, named after his index: pilot 8 opens room "8".
    for (size_t i = 0; i < pilots.size(); i += PlayersPerBattle) {
        pilots[i]->opensRoom = true;
        pilots[i]->CreateRoom(Format("{0}", i), options, {});
    }
    // Nobody may join before the rooms exist. Pilots who open none pass this test at once.
    passUntil([](const auto& pilot) { return pilot->IsInRoom() || !pilot->opensRoom; });
    // Rounds the index down to the one who opened the room: pilot 13 joins room "8", since 13 - 13
    // % 8 = 8.
    for (size_t i = 0; i < pilots.size(); ++i)
        if (i % PlayersPerBattle) pilots[i]->JoinRoom(Format("{0}", i - i % PlayersPerBattle), false);
    if (!passUntil(&Pilot::fights)) return state.SkipWithError("the battles have not begun");
    for (auto _ : state) {
        // Drops the work of the previous second, and at first that of connecting and joining.
        worked = 0;
        pass(1);
        // Worked counts milliseconds, but the library wants seconds: 250 becomes 0.25.
        state.SetIterationTime(worked / 1000);
    }
    Files::Delete(folder);
}
// UseManualTime makes the library report the times set in the loop instead of its own, which would
// include the pilots.
BENCHMARK(ServeBattles)->Arg(1)->Arg(20)->Iterations(10)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
