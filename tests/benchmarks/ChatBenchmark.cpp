/*
 * Measures what a chat server costs while a crowd of simulated devices talks to it. Crowd writes
 * the profiles and teams to a temporary folder, the server starts on that folder, and the devices
 * log in and join world chat before anything is recorded. One step function drives engine, devices
 * and server in turn, and only the server's part enters the reported time.
 */
#include <benchmark/benchmark.h>
#include <malloc.h>

#include <fstream>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/common/assets/ABManager.h"
#include "localserver/chat/ChatServer.h"
#include "tests/benchmarks/Worked.h"
#include "tests/engine/WaitFor.h"
#include "tests/game/chat/ChatDevice.h"

using namespace engine;

namespace {

constexpr int PlayerCount = 1000, MembersPerTeam = 20, FirstId = 100'000;
constexpr int StepsPerSecond = 100, SecondsBetweenTexts = 60;

/// A thousand players who are in world chat, and in fifty teams.
struct Crowd {
    Crowd() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        GameFramework::ABManager::LoadInstalled({"filterwords"});
        Files::MakeFolder(folder);
        const Json starter =
            *Json::Parse(*Files::Read(Files::InstalledFolder() + "/localserver/starter.json"));
        // Each player gets the starter profile under an id of his own. The files have to be
        // written before Players opens the folder.
        for (int i = 0; i < PlayerCount; ++i) {
            Json profile = starter;
            profile.Set("id", FirstId + i);
            const Json file = Json::Object{{"profile", profile}};
            std::ofstream(folder + "/" + UserId(i) + ".json") << file.Write(true);
        }
        Players players(folder);
        for (int i = 0; i < PlayerCount; ++i) {
            // The first of every twenty players founds the team, and all twenty join it, the
            // founder too: player 47 joins the team of player 40.
            if (i % MembersPerTeam == 0) {
                Team& team = players.CreateTeam(FirstId + i, 0);
                team.name = Format("Squadron {0}", i / MembersPerTeam);
                team.conversation = Conversations::NewOf(FirstId + i);
                // The order is that of the teams, so the conversation of player i is at i /
                // MembersPerTeam.
                conversations.push_back(team.conversation);
            }
            players.TeamOf(FirstId + i - i % MembersPerTeam)->Join(FirstId + i, 0);
        }
        // The server is given only the folder, so the teams have to be on disk before it starts.
        players.Save();
    }
    ~Crowd() { Files::Delete(folder); }

    static std::string UserId(int index) { return Format("player{0}", index); }

    Engine engine;
    const std::string folder = Files::TemporaryFolder() + "/chatters";
    std::vector<Text> conversations;  // of the teams
};

double Megabytes() {
    // Large blocks are mapped separately by malloc and missing from uordblks, so hblkhd is added.
    const auto memory = mallinfo2();
    return static_cast<double>(memory.uordblks + memory.hblkhd) / 1e6;
}

/// How many milliseconds the service works for a second in which a thousand players talk: each writes once a
/// minute to all, and once to his team. Also how many messages are heard in a second, after how many
/// milliseconds, and for how many the rooms wait at most.
void ServeChats(benchmark::State& state) {
    Crowd crowd;
    Time::Simulate();
    // Port 0 lets the system choose a free port, which the devices then ask for. The limit per
    // address is raised because they all connect from this machine.
    auto server =
        std::make_unique<ChatServer>(0, crowd.folder, ChatServerOptions{.maxPerAddress = PlayerCount});
    std::vector<std::unique_ptr<ChatDevice>> devices;
    int steps = 0;
    double worked = 0, longest = 0;
    double heard = 0, delay = 0, longestDelay = 0;
    // The devices run before the server, so what it sends in one step is heard in the next at the
    // earliest.
    const auto step = [&] {
        crowd.engine.Step(1.0f / StepsPerSecond);
        for (const auto& device : devices) {
            device->Update();
            // The exchange empties the list, so that no message is counted twice.
            for (const Json& message : std::exchange(device->messages, {})) {
                const double took = static_cast<double>(Time::UtcMilliseconds()) - *message["time"].Number();
                ++heard;
                delay += took;
                longestDelay = std::max(longestDelay, took);
            }
        }
        // Only the server's update lies between the two readings, which keeps the work of the
        // devices out of the result.
        const double start = Worked();
        server->Update();
        const double took = Worked() - start;
        worked += took;
        longest = std::max(longest, took);
        ++steps;
    };
    for (int i = 0; i < PlayerCount; ++i) {
        devices.push_back(std::make_unique<ChatDevice>(server->Port(), Crowd::UserId(i)));
        // The server gets a turn after every tenth device, so that the connections do not all wait
        // for it at once.
        if (i % 10 == 0) step();
    }
    // On a busy machine, players come late.
    if (!WaitFor([&] { return std::ranges::all_of(devices, &ChatDevice::isIn); }, step))
        return state.SkipWithError("not all players are in");
    for (const auto& device : devices)
        device->Ask(ChatOperation::Join, {{"conversation", Conversations::World}});
    // One second passes so that the joins can be handled before the talk begins.
    for (int i = 0; i < StepsPerSecond; ++i) step();

    // Everybody writes at a moment of his own, to his team half a minute later than to all.
    constexpr int Round = StepsPerSecond * SecondsBetweenTexts;
    // The players are 6 steps apart in a round of 6000. Player 10 is 60 steps ahead: he writes to
    // all when steps is 5940 and to his team when it is 2940. This has to run once for each step,
    // or somebody would write twice or be passed over.
    const auto speak = [&] {
        for (int i = 0; i < PlayerCount; ++i) {
            const int moment = (steps + i * Round / PlayerCount) % Round;
            if (moment == 0)
                devices[i]->Say(Conversations::World,
                                TextMessage("Who flies with me? I have a Kite of level 12"));
            if (moment == Round / 2)
                devices[i]->Say(crowd.conversations[i / MembersPerTeam],
                                TextMessage("Has anybody blueprints for me?"));
        }
    };
    // Drops what was gathered during the logins.
    heard = delay = longestDelay = longest = 0;
    for (auto _ : state) {
        worked = 0;
        for (int i = 0; i < StepsPerSecond; ++i) {
            speak();
            step();
        }
        // The work is in milliseconds, but the library expects seconds.
        state.SetIterationTime(worked / 1000);
    }
    state.counters["heard"] = heard / static_cast<double>(state.iterations());
    state.counters["delay"] = delay / heard;
    state.counters["longest delay"] = longestDelay;
    state.counters["longest"] = longest;
    const double before = Megabytes();
    server = nullptr;
    // The conversations are held outside the server, so they are replaced by fresh ones too before
    // memory is read again. The difference is what both took up.
    Conversations::Of(crowd.folder) = Conversations(crowd.folder);
    state.counters["MB"] = before - Megabytes();
}
// An iteration is one second of chat, so 60 of them are a full round in which everybody writes
// both his messages.
BENCHMARK(ServeChats)->Iterations(60)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
