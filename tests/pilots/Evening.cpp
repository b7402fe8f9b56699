#include "tests/pilots/Evening.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/system/Files.h"
#include "localserver/player/Players.h"

using namespace engine;

namespace {

constexpr const char* Names[] = {"ana", "ben"};

}  // namespace

Evening::Evening(uint32_t seed)
    : _folder(Files::PersistentFolder()), _seed(seed), _random(seed), _server(_folder + "/server") {
    Players players(_folder + "/server");
    for (const char* name : Names) {
        _friends.emplace_back(name, _folder, _server);
        Player& player = players.Open(name, Text(name) + "phone");
        player.Set("UserAlias", name);
        player.Set("Exp", 150'000);
        player.Set("Gold", 3'000'000);
    }
    players.Save();
}

Text Evening::Spend() {
    try {
        Gather();
        FoundTeam();
        Fight("Duel", 2);
        Compare();
        return Format("seed {0}: all is well after {1:F0} minutes\n", _seed, _minute);
    } catch (const Error& error) {
        return Format("seed {0}, minute {1:F1}: {2}\n{3}\n", _seed, _minute, error.what(),
                      Join(_deeds, "\n"));
    }
}

void Evening::Gather() {
    for (Friend& each : _friends) each.StartGame(_minute, _seed);
    Await();
}

void Evening::FoundTeam() {
    Do({{0, "FoundTeam", {"Night Larks"}}});
    for (size_t i = 1; i < _friends.size(); ++i) Do({{i, "JoinTeam", {"Night Larks"}}});
    Do({{0, "Say", {"Who is here?"}}, {1, "Say", {"I am!"}}});
}

void Evening::Fight(const char* way, size_t count) {
    std::vector<Deed> deeds;
    for (size_t i = 0; i < count; ++i) deeds.push_back({i, "Fight", {way}});
    Do(deeds);
}

void Evening::Compare() {
    std::vector<Deed> deeds;
    for (size_t i = 0; i < _friends.size(); ++i) deeds.push_back({i, "Tell"});
    Do(deeds);
}

void Evening::Do(const std::vector<Deed>& deeds) {
    for (const Deed& deed : deeds) {
        _deeds.push_back(Format("{0:F2} {1}: {2} {3}", _minute, _friends[deed.who].Name(), deed.errand,
                                Json(deed.values).Write()));
        _friends[deed.who].Ask(deed.errand, deed.values);
    }
    Await();
    for (const Deed& deed : deeds)
        _deeds.push_back(
            Format("{0:F2} {1}: {2}", _minute, _friends[deed.who].Name(), _friends[deed.who].Told().Write()));
}

void Evening::Await() {
    while (std::ranges::any_of(_friends, &Friend::IsBusy)) Play();
}

/// Whoever's clock is behind goes on.
void Evening::Play() {
    Friend& next = *std::ranges::min_element(_friends, {}, &Friend::Minute);
    _minute = next.Minute();
    _server.WorkUntil(_minute);
    next.Play();
}
