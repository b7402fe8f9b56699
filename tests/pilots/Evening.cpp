#include "tests/pilots/Evening.h"

#include <algorithm>
#include <limits>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/system/Files.h"
#include "game/player/ReputationProfile.h"
#include "localserver/player/Players.h"
#include "tests/pilots/Newcomer.h"

using namespace engine;

namespace {

constexpr const char* Names[] = {"ana", "ben", "cem", "dora"};
constexpr const char* TeamName = "Night Larks";
constexpr double Never = std::numeric_limits<double>::max();

}  // namespace

Evening::Evening(uint32_t seed)
    : _folder(Files::PersistentFolder()),
      _seed(seed),
      _random(seed),
      _server(_folder + "/server", Newcomer::BeginningOn(Newcomer::FirstDay)),
      _nextMishap(Never) {
    Players players(_folder + "/server");
    for (uint32_t i = 0; i < 2 + seed % 3; ++i) {
        _friends.emplace_back(Names[i], _folder, _server, seed * 10 + i);
        Player& player = players.Open(Names[i], Text(Names[i]) + "phone");
        player.Set("UserAlias", Names[i]);
        player.Set("Exp", 150'000);
        player.Set("Gold", 3'000'000);
    }
    players.Save();
}

Text Evening::Spend(double minutes) {
    constexpr void (Evening::*Ideas[])() = {&Evening::Talk, &Evening::HelpEachOther, &Evening::SearchAtOnce,
                                            &Evening::FightEachOther};
    try {
        Gather();
        _nextMishap = _minute;
        while (_minute < minutes) (this->*Ideas[_random.Range(0, static_cast<int>(std::size(Ideas)))])();
        _nextMishap = Never;
        Compare();
        return Format("seed {0}: all is well\n", _seed);
    } catch (const Error& error) {
        return Format("seed {0}, minute {1:F2}: {2}\n{3}\n", _seed, _minute, error.what(),
                      Join(_deeds, "\n"));
    }
}

void Evening::Gather() {
    AwaitAll();
    Do({{0, "FoundTeam", {TeamName}}});
    Deeds deeds;
    for (size_t i = 1; i < _friends.size(); ++i) deeds.push_back({i, "JoinTeam", {TeamName}});
    Do(deeds);
}

void Evening::Talk() {
    Deeds deeds;
    for (size_t i = 0; i < _friends.size(); ++i)
        if (_random.Chance(0.6f)) deeds.push_back({i, "Say", {Format("It is minute {0:F1}", _minute)}});
    Do(deeds);
}

void Evening::HelpEachOther() {
    const size_t asker = static_cast<size_t>(_random.Range(0, static_cast<int>(_friends.size())));
    Do({{asker, "AskForBlueprints"}});
    Deeds deeds;
    for (size_t i = 0; i < _friends.size(); ++i)
        if (i != asker) deeds.push_back({i, "GiveBlueprints"});
    Do(deeds);
}

/// Who searches at the same moment must meet.
void Evening::SearchAtOnce() {
    const size_t people = _friends.size() < 4 ? 2 : 4;
    Deeds deeds;
    for (size_t i = 0; i < people; ++i)
        deeds.push_back({i, "Fight", {people == 2 ? "Duel" : "Pairs", _random.Chance(0.3f)}});
    const int mishaps = _mishaps;
    Do(deeds);
    CheckBattle(deeds, _mishaps == mishaps ? people : 0);
}

void Evening::FightEachOther() {
    const size_t people = _friends.size() < 4 ? 2 : 4;
    Deeds deeds{{0, "Invite", {people == 2 ? "Duel" : "Pairs", _random.Chance(0.3f)}}};
    for (size_t i = 1; i < people; ++i) deeds.push_back({i, "AcceptInvitation", {_random.Chance(0.3f)}});
    const int mishaps = _mishaps;
    Do(deeds);
    CheckBattle(deeds, _mishaps == mishaps ? people : 0);
}

/// All who were in the same battle must have seen the same result. So many of them must have been in one.
void Evening::CheckBattle(const Deeds& deeds, size_t expected) {
    const Json& first = _friends[deeds.front().who].Told();
    size_t met = 0;
    for (const Deed& deed : deeds) {
        const Json& seen = _friends[deed.who].Told();
        if (seen["room"].IsNull() || seen["room"] != first["room"]) continue;
        ++met;
        const bool isSame = seen["own"] == first["own"] && seen["others"] == first["others"] &&
                            seen["isWon"] == first["isWon"];
        const bool isOpposite = seen["own"] == first["others"] && seen["others"] == first["own"];
        if (!isSame && !isOpposite) throw Error("they have seen different results");
    }
    if (met < expected) throw Error("they have not met");
}

void Evening::Compare() {
    for (const double rest = _minute + 1; _minute < rest || _server.HasBattles();) Play();
    Deeds deeds;
    for (size_t i = 0; i < _friends.size(); ++i) deeds.push_back({i, "Tell"});
    Do(deeds);
    for (const Friend& each : _friends) {
        if (each.Told()["team"] != _friends.front().Told()["team"])
            throw Error(each.Name().Str() + " sees another team");
        CompareWithServer(each);
    }
}

/// Nobody has deserted, so all have their full reputation.
void Evening::CompareWithServer(const Friend& each) const {
    Players players(_folder + "/server");
    const Player& record = *players.FindUser(each.Name().Str());
    const Json known = Json::Object{
        {"id", record.Number("id")}, {"medals", record.Medals()}, {"reputation", ReputationProfile::Full}};
    if (each.Told()["own"] != known)
        throw Error(Format("{0} has {1}, and should have {2}", each.Name(), each.Told()["own"].Write(),
                           known.Write()));
}

void Evening::Do(const Deeds& deeds) {
    for (const Deed& deed : deeds) {
        Note(_friends[deed.who], Text(deed.errand) + " " + Json(deed.values).Write());
        _friends[deed.who].Ask(deed.errand, deed.values);
    }
    AwaitAll();
    for (const Deed& deed : deeds) Note(_friends[deed.who], _friends[deed.who].Told().Write());
}

void Evening::AwaitAll() {
    while (std::ranges::any_of(_friends, &Friend::IsBusy)) Play();
}

/// Whoever's clock is behind goes on.
void Evening::Play() {
    if (_minute >= _nextMishap) Disturb();
    Friend& next = *std::ranges::min_element(_friends, {}, &Friend::Minute);
    _minute = next.Minute();
    _server.WorkUntil(_minute);
    next.Play();
}

void Evening::Disturb() {
    constexpr double Second = 1 / 60.0;
    Friend& victim = _friends[static_cast<size_t>(_random.Range(0, static_cast<int>(_friends.size())))];
    const int kind = _random.Range(0, 3);
    const double seconds = _random.Range(1.0f, 15.0f);
    Note(victim, Format("{0} for {1:F0} seconds",
                        kind == 0   ? "is killed"
                        : kind == 1 ? "loses the connection"
                                    : "stands still",
                        seconds));
    if (kind == 0) victim.KillGame(seconds * Second);
    if (kind == 1) victim.CutConnection(seconds * Second);
    if (kind == 2) victim.StandStill(seconds * Second);
    _nextMishap = _minute + _random.Range(0.2f, 4.0f);
    ++_mishaps;
}

void Evening::Note(const Friend& who, const Text& deed) {
    _deeds.push_back(Format("{0:F2} {1} {2}", _minute, who.Name(), deed));
    Log::Info(_deeds.back());
}
