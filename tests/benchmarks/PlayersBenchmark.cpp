/*
 * Measures how long single requests, and the rewards after a battle, take when 10,000 profiles and
 * 500 teams are stored. Crowd writes them as files into a temporary folder, which it deletes in
 * the end, and each benchmark hands its work to Measure. All work takes its players from one
 * running number, so that successive calls concern different players.
 */
#include <benchmark/benchmark.h>

#include <fstream>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/common/DESEncryption.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/assets/ABManager.h"
#include "localserver/GameServer.h"
#include "localserver/battle/rooms/BattleLeaders.h"
#include "localserver/battle/rooms/BattleRewards.h"
#include "localserver/league/Season.h"
#include "localserver/social/TeamList.h"
#include "tests/benchmarks/Worked.h"

using namespace engine;

namespace {

// Players has to be a multiple of TeamSize, or the last team would get members who have no
// profile.
constexpr int Players = 10'000, TeamSize = 20;

/// A server that many players know.
struct Crowd {
    // The members are built before this body runs, so the server already exists while its files
    // are being written.
    Crowd() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        BattleLeaders{folder};  // these load the scripts
        Files::MakeFolder(folder);
        const Json starter =
            *Json::Parse(*Files::Read(Files::InstalledFolder() + "/localserver/starter.json"));
        // Goes into each medal record as its start, so that the medals carry the season that runs
        // now.
        const Text season = Season::At(Time::UtcMilliseconds() / 1000.0).Name();
        for (int i = 0; i < Players; ++i) {
            Json profile = starter;
            profile.Set("id", 100'000 + i);
            profile.Set("MedalRecord",
                        Json::Object{{"cur", Json::Object{{"T", i}, {"max", i}, {"startAt", season}}}});
            const std::string userId = "player" + std::to_string(i);
            const Json file = Json::Object{{"profile", profile}, {"devices", Json::List{userId}}};
            std::ofstream(folder + "/" + userId + ".json")
                << file.Write(true);  // Files::Write waits for the disk
        }
        Files::MakeFolder(folder + "/teams");
        // Each pass takes the next 20 players. For i = 20, team 21 gets the members 100,020 to
        // 100,039, and the first of them commands it.
        for (int i = 0; i < Players; i += TeamSize) {
            Team team;
            team.id = i + 1;
            team.name = "Team " + std::to_string(i);
            // Leaves one place free, so that each team can still be joined when FindTeamsAmongMany
            // asks for such teams.
            team.places = TeamSize + 1;
            team.season = "2020-01-01";  // another one has begun meanwhile
            for (int k = 0; k < TeamSize; ++k) team.Join(100'000 + i + k, 0);
            team.GiveTitle(100'000 + i, TeamTitleEnum::TITLE_COMMANDER);
            std::ofstream(folder + "/" + TeamList::FileOf(team.id)) << WriteRecord(team).Write(true);
        }
        // A first request before the measurement, so that work the server does only once is not
        // timed.
        Ask("UpdateUserProfile");
    }
    ~Crowd() { Files::Delete(folder); }

    /// Sends a request of the next player.
    void Ask(const char* name) {
        // The number grows first and wraps around: the first request comes from player1, the
        // 10,000th from player0.
        const std::string userId = "player" + std::to_string(++last % Players);
        const Json request = Json::Object{{"method", name}, {"params", Json::List{last}}};
        // The request is put into the envelope as text, and then the whole envelope is encrypted.
        const Json envelope =
            Json::Object{{"params", Json::List{Json::List{request.Write()}, userId, userId}}};
        server.Handle(
            {.fields = {{"RPCData", DESEncryption::Encrypt(envelope.Write(), EmbeddedConfig::Http())}}});
    }
    /// Ends a battle of the next eight players.
    void EndBattle() {
        // Camps alternate, which gives four players each. The remainder is taken before the sum,
        // so the ids stay between 100,000 and 109,999. The constructor has used number 1, so a
        // first battle has the players 100,002 to 100,009.
        ClosingStatus battle{.GameMode = GameMode::PHOTON_VER_4V4, .Score = {3, 5, {}}};
        for (int i = 0; i < 8; ++i)
            battle.Players.push_back({.Id = 100'000 + ++last % Players,
                                      .ActorNr = i + 1,
                                      .Camp = i % 2 ? Camp::Red : Camp::Blue,
                                      .Plane = "C01",
                                      .FightTime = 100});
        // Works on the folder directly, without a request to the server.
        BattleRewards(folder).Give(battle);
    }

    Engine engine;
    // Has to stand before the server, which is built from it.
    const std::string folder = Files::TemporaryFolder() + "/crowd";
    GameServer server{folder};
    int last = 0;
};

/// How long the rooms have to wait while a server that knows 10,000 players does something else. Waiting for
/// the disk does not count.
template <class Work>
void Measure(benchmark::State& state, Work work) {
    // Built once and outside the loop, so that writing thousands of files is not timed.
    Crowd crowd;
    double longest = 0;
    for (auto _ : state) {
        const double start = Worked();
        work(crowd);
        // Keeps the longest call, since an average would hide a single long pause.
        longest = std::max(longest, Worked() - start);
    }
    state.counters["longest"] = longest;
}

void LogInAmongMany(benchmark::State& state) {
    Measure(state, [](Crowd& crowd) { crowd.Ask("Login"); });
}
void ListMany(benchmark::State& state) {
    Measure(state, [](Crowd& crowd) { crowd.Ask("GetTopPlayersLeaderboard"); });
}
void RewardAmongMany(benchmark::State& state) {
    Measure(state, [](Crowd& crowd) { crowd.EndBattle(); });
}
void FindTeamsAmongMany(benchmark::State& state) {
    Measure(state, [](Crowd& crowd) { crowd.Ask("GetCanJoinedTeams"); });
}
void RankTeamsAmongMany(benchmark::State& state) {
    Measure(state, [](Crowd& crowd) { crowd.Ask("GetTopTeamsLeaderboard"); });
}
// The fixed number of iterations matters here: without it, the library would call the function
// several times to find one, and build the crowd each time.
BENCHMARK(RankTeamsAmongMany)->Iterations(200)->Unit(benchmark::kMillisecond);
BENCHMARK(FindTeamsAmongMany)->Iterations(200)->Unit(benchmark::kMillisecond);
BENCHMARK(LogInAmongMany)->Iterations(200)->Unit(benchmark::kMillisecond);
BENCHMARK(ListMany)->Iterations(200)->Unit(benchmark::kMillisecond);
BENCHMARK(RewardAmongMany)->Iterations(200)->Unit(benchmark::kMillisecond);

}  // namespace
