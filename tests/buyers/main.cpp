#include <chrono>
#include <iostream>
#include <memory>
#include <random>
#include <thread>

#include "engine/data/Format.h"
#include "engine/data/Json.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "game/common/Identifys.h"
#include "game/store/iap/StorePurchase.h"
#include "tests/game/player/Program.h"

using namespace engine;

namespace {

constexpr const char* Usage =
    "buyers KILLS [SEED]\n"
    "Two players share a device and buy diamonds, and newcomers take all rewards that wait for them. The\n"
    "game or the server is killed so many times meanwhile, at random moments. Says what was paid or earned\n"
    "and not delivered, or delivered twice.\n";

struct Pack {
    const char* id;
    int diamonds;
};
/// No festival adds anything to these.
constexpr Pack Packs[] = {{"team1", 300}, {"team2", 650}, {"team3", 1400}};

constexpr const char* Names[] = {"ana", "ben"};

class Buyers {
public:
    Buyers(std::string folder, unsigned seed) : _folder(std::move(folder)), _chance(seed) {
        StartServer();
        for (const char* name : Names) {
            Play(name, {});
            _start[name] = OwnedBy(name, "Diamond");
        }
        const auto begin = std::chrono::steady_clock::now();
        Play(Names[0], {"Buy:team1"});
        _usualTime = std::chrono::steady_clock::now() - begin;
        _rewards = TakeRewards(WelcomeNewcomer());
    }

    /// One of them buys something, and is interrupted. False when he was faster.
    bool BuyAndBreakOff() { return BreakOff(Names[Draw(1)], std::string("Buy:") + Packs[Draw(2)].id); }

    /// A newcomer takes his rewards, is interrupted, and takes those that still wait for him. False when he
    /// has got others than somebody whom nothing disturbs.
    bool EarnAndBreakOff() {
        const std::string newcomer = WelcomeNewcomer();
        BreakOff(newcomer, "TakeRewards");
        const Text rewards = TakeRewards(newcomer);
        if (rewards != _rewards) _rewards = TakeRewards(WelcomeNewcomer());  // another day may have begun
        if (rewards != _rewards)
            std::cout << newcomer << " has " << rewards << ", not " << _rewards << std::endl;
        return rewards == _rewards;
    }

    /// Lets both log in undisturbed, and compares what they have with what they have paid for.
    bool IsAllDelivered() {
        bool isGood = true;
        for (const char* name : Names) {
            Play(name, {"WaitForGoods"});
            int expected = _start[name];
            for (const StorePurchase& purchase : OrdersOf(name)) {
                const auto* pack = std::ranges::find(Packs, purchase.productId, &Pack::id);
                expected += pack->diamonds;
                isGood &= purchase.state == StorePurchaseState::Consumed;
            }
            if (const int owned = OwnedBy(name, "Diamond"); owned != expected) {
                std::cout << name << " has " << owned << " diamonds in place of " << expected << std::endl;
                isGood = false;
            }
        }
        return isGood;
    }

    size_t Orders() const { return OrdersOf("ana").size() + OrdersOf("ben").size(); }

private:
    /// About how many files change and answers come until he has what he buys.
    static constexpr int LastMoment = 30;

    /// False when the player was faster.
    bool BreakOff(const std::string& name, const std::string& request) {
        if (Draw(4) > 0) return !Play(name, {request, std::to_string(1 + Draw(LastMoment))});
        const auto game = Start(name, {request});
        std::this_thread::sleep_for(_usualTime * (Draw(100) / 100.0));
        _server->Kill();
        game->Kill();
        StartServer();
        return true;
    }

    /// Lets somebody log in for the first time, and gives him a star.
    std::string WelcomeNewcomer() {
        const std::string name = "newcomer" + std::to_string(++_newcomers);
        Play(name, {});
        Json player = Read(name + ".json"), profile = player["profile"];
        profile.Set("BattleRecord", Json::Object{{"GenKillCnt", 50}});
        player.Set("profile", std::move(profile));
        Files::Write(_folder + "/players/" + name + ".json", player.Write());
        return name;
    }

    /// Returns what the newcomer then has.
    Text TakeRewards(const std::string& newcomer) const {
        const auto words = Split(Start(newcomer, {"TakeRewards"})->NextLine(), ' ');
        if (words.size() < 5) return "no answer";
        return Format("{0} gold and {1} diamonds ({2} and {3} on the server)", words[words.size() - 5],
                      words[words.size() - 4], OwnedBy(newcomer, "Gold"), OwnedBy(newcomer, "Diamond"));
    }

    int Draw(int most) { return std::uniform_int_distribution(0, most)(_chance); }

    void StartServer() {
        _server.reset();  // or its players would still be taken
        _server = std::make_unique<Program>(std::vector<std::string>{
            "local_server", "--port", "0", "--rooms", "0", "--chat", "0", "--players", _folder + "/players"});
        _address = _server->NextLine();
    }
    std::unique_ptr<Program> Start(const std::string& name, std::vector<std::string> requests) const {
        const std::string preferences = _folder + "/device/data/preferences.json";
        Json all = Json::Parse(Files::Read(preferences).value_or("")).value_or(Json());
        all.Set("UserId", name);
        Files::Write(preferences, all.Write());
        requests.insert(requests.begin(), {"player", _folder + "/device", _address});
        return std::make_unique<Program>(requests);
    }
    /// False when the game was killed.
    bool Play(const std::string& name, std::vector<std::string> requests) const {
        return !Start(name, std::move(requests))->AllLines().empty();
    }

    Json Read(const std::string& file) const {
        return Json::Parse(Files::Read(_folder + "/players/" + file).value_or("")).value_or(Json());
    }
    int OwnedBy(const std::string& name, const char* currency) const {
        return static_cast<int>(Read(name + ".json")["profile"][currency].Number().value_or(0));
    }
    std::vector<StorePurchase> OrdersOf(const char* name) const {
        std::vector<StorePurchase> orders;
        const Json account = Read("shop/" + Identifys::PublicId(name).Str() + ".json");
        for (const Json& order : account["purchases"].Items())
            orders.push_back(ReadRecord<StorePurchase>(order));
        return orders;
    }

    std::string _folder;
    std::mt19937 _chance;
    std::unique_ptr<Program> _server;
    std::string _address;
    std::map<std::string, int> _start;           // the diamonds that each had before
    std::chrono::duration<double> _usualTime{};  // that a purchase takes
    int _newcomers = 0;
    Text _rewards = "";  // what a newcomer has who was not interrupted
};

}  // namespace

int main(int count, char** arguments) {
    const auto kills = count > 1 ? ReadNumber<int>(arguments[1]) : std::nullopt;
    const auto seed = count > 2 ? ReadNumber<unsigned>(arguments[2]) : std::random_device()();
    if (!kills || !seed || *kills < 1) return std::cerr << Usage, 2;
    constexpr int Patience = 10;  // kills between two checks
    const std::string folder = Files::TemporaryFolder() + "/buyers" + std::to_string(getpid());
    std::cout << "seed " << *seed << std::endl;
    int faults = 0;
    {
        Buyers buyers(folder, *seed);
        for (int killed = 0; killed < *kills;) {
            if (!buyers.BuyAndBreakOff()) continue;
            faults += !buyers.EarnAndBreakOff();
            if (++killed % Patience == 0 || killed == *kills) faults += !buyers.IsAllDelivered();
        }
        std::cout << *kills << " kills, " << buyers.Orders() << " purchases, " << faults << " faults\n";
    }
    if (faults == 0) Files::Delete(folder);
    return faults > 0;
}
