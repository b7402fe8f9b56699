#include "game/battle/net/PhotonParams.h"

#include <atomic>
#include <chrono>
#include <thread>

#include "engine/net/PacketHost.h"
#include "engine/system/Preferences.h"
#include "game/common/DataAsset.h"
#include "game/common/Extensions.h"

using namespace engine;

namespace {

constexpr const char* AddressKey = "PhotonAddress";

/// The time limit of a try; a server that never answers counts as taking so long.
constexpr int MaxMilliseconsPerPing = 800;
/// Each server is tried so often. The first try does not count, since it may have to wake up parts of the
/// network.
constexpr int Attempts = 5;

/// The measured times of all servers in milliseconds, and the threads that measure them.
struct Pings {
    explicit Pings(size_t count) : times(count) {}

    std::vector<std::atomic<int>> times;
    std::atomic<int> running = 0;
    std::vector<std::jthread> workers;  // last, so that they end first: they write into all of the above
};
PerRun<std::unique_ptr<Pings>> pings;

struct Target {
    Text address;
    int port;
    bool hasChecksums;
};

/// Measures one answer in milliseconds; none when it did not come in time, or the server can't be found.
std::optional<int> Probe(const Target& target, const std::stop_token& stop) {
    using Clock = std::chrono::steady_clock;
    const auto start = Clock::now();
    PacketHost host({.hasChecksums = target.hasChecksums});
    host.Connect(target.address.Str(), target.port);
    while (!stop.stop_requested()) {
        const auto news = host.Next();
        const auto took = std::chrono::duration_cast<std::chrono::milliseconds>(Clock::now() - start).count();
        if (took >= MaxMilliseconsPerPing || (news && news->kind == PacketNews::Closed)) break;
        if (news) return static_cast<int>(took);
        std::this_thread::sleep_for(std::chrono::microseconds(500));
    }
    return std::nullopt;
}

void PingSocket(const Target& target, std::atomic<int>& time, const std::stop_token& stop) {
    time = MaxMilliseconsPerPing;
    int sum = 0, answers = 0;
    for (int attempt = 0; attempt < Attempts; ++attempt) {
        const auto took = Probe(target, stop);
        if (attempt == 0 || !took) continue;
        sum += *took;
        time = sum / ++answers;
    }
}

}  // namespace

PhotonParams& PhotonParams::Inst() { return DataAsset<PhotonParams>("PhotonParams"); }

Text PhotonParams::BestServerAddress() const {
    if (AvailableAddress.empty()) {
        Log::Error("AvailableAddress is Null");
        return {};
    }
    const Text last = Preferences::GetText(AddressKey);
    const int quickest = GetMinPingIndex();
    if (quickest < 0 && std::ranges::find(AvailableAddress, last) != AvailableAddress.end()) return last;
    const Text& best = AvailableAddress[std::max(quickest, 0)];
    if (best != last) {
        Preferences::SetText(AddressKey, best);
        Preferences::Save();
    }
    return best;
}

Routine PhotonParams::Ping(std::vector<Text> addresses) {
    *pings = std::make_unique<Pings>(std::max(addresses.size(), size_t{1}));
    if (addresses.size() < 2) co_return;  // with one server there is nothing to choose
    Pings& all = **pings;
    all.running = static_cast<int>(addresses.size());
    for (size_t i = 0; i < addresses.size(); ++i) {
        const Target target{addresses[i], Inst().Port, Inst().CrcCheckEnabled};
        all.workers.emplace_back([&all, i, target](const std::stop_token& stop) {
            Contain([&] { PingSocket(target, all.times[i], stop); });
            --all.running;
        });
    }
    co_await Until([] { return GetMinPingIndex() >= 0 || !*pings; });
    if (!*pings) co_return;
    const std::vector<int> times((*pings)->times.begin(), (*pings)->times.end());
    Log::Info("ping done : " + Extensions::ToStringExt(times));
}

int PhotonParams::GetMinPingIndex() {
    if (!*pings || (*pings)->running > 0) return -1;
    const auto& times = (*pings)->times;
    return static_cast<int>(
        std::ranges::min_element(times, {}, [](const auto& time) { return time.load(); }) - times.begin());
}
