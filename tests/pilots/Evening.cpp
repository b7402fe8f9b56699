#include "tests/pilots/Evening.h"

#include <algorithm>
#include <filesystem>
#include <limits>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/player/ReputationProfile.h"
#include "game/player/TimeManager.h"
#include "localserver/league/Seasons.h"
#include "localserver/player/Players.h"
#include "tests/pilots/Newcomer.h"

using namespace engine;

namespace {

constexpr const char* Names[] = {"ana", "ben", "cem", "dora", "emre", "fay", "gil", "hana"};
constexpr size_t Sizes[] = {2, 3, 4, 8};  // of the party
constexpr const char* TeamName = "Night Larks";
constexpr const char *Phone = "phone", *Tablet = "tablet";
constexpr int Desertion = 10;  // what it costs in reputation
constexpr double Never = std::numeric_limits<double>::max();

/// A battle of friends, by the name of its button.
struct Way {
    const char* name;
    size_t places;
};
constexpr Way Ways[] = {{"Duel", 2}, {"Pairs", 4}, {"Teams", 8}};

/// An event on the map, which two can fight together.
struct MapEvent {
    const char* page;
    const char* ends;  // what comes to its end there
    /// Whether the player has come to its end: in a cup or a challenge to that of his run, against the
    /// officer to that of the stage for two.
    bool (*hasEnded)(ActivityModeProfile& record);
};
bool HasEnded(const PaidEventRecord& run) { return !run.IsJoined() || run.IsRunOver(); }
constexpr MapEvent Events[] = {
    {"PopPage_CPA", "runs in cups",
     [](auto& record) { return HasEnded(record.Cups.GetActModeRecord(ActMode::C_2v2)); }},
    {"PopPage_CLGSC", "runs in challenges",
     [](auto& record) {
         return std::ranges::all_of(record.Challenges.relativeModes, [&](GameMode challenge) {
             return HasEnded(record.Challenges.GetRecord(challenge));
         });
     }},
    {"PopPage_LtGenVictor", "visits to the officer",
     [](auto& record) { return !record.LtGenVictor.NextMission()->IsForTwo(); }}};

/// A Friday on which a cup, a challenge and an officer's event are open. The challenge is another one each
/// time.
DateTime DayOf(uint32_t seed) { return DateTime(2027, 1, 15).AddDays(14 * (seed % 3)).AddHours(10); }

/// Whether two players tell of the same result, on the same side or as opponents.
bool IsSameResult(const Json& one, const Json& other) {
    if (one["own"] == other["own"] && one["others"] == other["others"] && one["isWon"] == other["isWon"])
        return true;
    return one["own"] == other["others"] && one["others"] == other["own"];
}

}  // namespace

Evening::Evening(uint32_t seed)
    : _folder(Files::PersistentFolder()),
      _seed(seed),
      _random(seed),
      _calm(_random.Range(2.0f, 10.0f)),
      _server(_folder + "/server", Newcomer::BeginningOn(DayOf(seed))),
      _start(Json::Object{
          {"day", DayOf(seed).ToText()}, {"rooms", _server.RoomsPort()}, {"chats", _server.ChatsPort()}}),
      _nextMishap(Never) {
    for (uint32_t i = 0; i < Sizes[seed % std::size(Sizes)]; ++i)
        _friends.push_back(
            std::make_unique<Friend>(Names[i], Text(Names[i]) + Phone, _start, _server, seed * 10 + i));
    PrepareRecords();
}

/// All events are open to them, and the officer's next stage is one for two.
void Evening::PrepareRecords() {
    Players players(_folder + "/server");
    for (const auto& each : _friends) {
        Player& player = players.Open(each->Name().Str(), each->Device());
        player.Devices().Add(each->Name() + Tablet);
        player.Set("UserAlias", each->Name());
        player.Set("Exp", 150'000);
        player.Set("Gold", 3'000'000);
        Seasons(player).AddMedals(500, static_cast<double>(Time::UtcMilliseconds()) / 1000);
        auto events = player.Get<ActivityModeProfile>();
        events.LtGenVictor.Begin(2, TimeManager::GetWeekFirstDay(DayOf(_seed)).ToText("yyyy-MM-dd"));
        while (!events.LtGenVictor.NextMission()->IsForTwo())
            events.LtGenVictor.Temporary_RecordCompleteStage();
        player.Set(events);
    }
    players.Save();
}

Text Evening::Spend(double minutes) {
    constexpr void (Evening::* Ideas[])() = {
        &Evening::Talk,           &Evening::HelpEachOther, &Evening::GiveToTeam, &Evening::SearchAtOnce,
        &Evening::FightEachOther, &Evening::VisitEvent,    &Evening::VisitEvent};
    try {
        Gather();
        _nextMishap = _minute;
        while (_minute < minutes) (this->*Ideas[_random.Range(0, static_cast<int>(std::size(Ideas)))])();
        _nextMishap = Never;
        Compare();
        return Format("seed {0}: all is well{1}\n", _seed, ListEnds());
    } catch (const Error& error) {
        return Format("seed {0}, minute {1:F2}: {2}\n{3}\nThe logs of all games are in {4}\n", _seed, _minute,
                      error.what(), Join(_deeds, "\n"), KeepFiles());
    }
}

std::string Evening::KeepFiles() const {
    const std::string kept = _folder + "-evening" + std::to_string(_seed);
    std::filesystem::rename(_folder, kept);
    return kept;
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

void Evening::GiveToTeam() {
    const size_t tycoon = static_cast<size_t>(_random.Range(0, static_cast<int>(_friends.size())));
    Do({{tycoon, "BuyTeamGift"}});
    Deeds deeds;
    for (size_t i = 0; i < _friends.size(); ++i)
        if (i != tycoon) deeds.push_back({i, "TakeTeamGift"});
    Do(deeds);
}

/// After every second battle most of them want a rematch.
std::function<bool()> Evening::AskForWishes() {
    return [this, chance = _random.Chance(0.5f) ? 0.9f : 0.0f] { return _random.Chance(chance); };
}

/// Who searches at the same moment must meet.
void Evening::SearchAtOnce() {
    const Way way = Ways[_random.Range(0, static_cast<int>(std::size(Ways)))];
    const auto wantsRematch = AskForWishes();
    Deeds deeds;
    for (size_t i = 0; i < std::min(way.places, _friends.size()); ++i)
        deeds.push_back({i, "Fight", {way.name, wantsRematch()}});
    Fight(deeds, true);
}

/// Such a battle begins when all have come, so there must be enough of them.
void Evening::FightEachOther() {
    const auto isFull = [this](const Way& way) { return way.places <= _friends.size(); };
    const auto ways = std::ranges::count_if(Ways, isFull);
    const Way way = Ways[_random.Range(0, static_cast<int>(ways))];
    const auto wantsRematch = AskForWishes();
    Deeds deeds{{0, "Invite", {way.name, wantsRematch()}}};
    for (size_t i = 1; i < way.places; ++i) deeds.push_back({i, "AcceptInvitation", {wantsRematch()}});
    Fight(deeds, true);
}

/// Who has won more often there meets others, and needs other battles to come to the end.
void Evening::VisitEvent() {
    constexpr int Most = 12;  // battles
    const MapEvent& event = Events[_random.Range(0, static_cast<int>(std::size(Events)))];
    std::vector<size_t> fighting{0, 1};
    for (int battle = 0; battle < Most && !fighting.empty(); ++battle) {
        Deeds deeds;
        for (const size_t who : fighting) deeds.push_back({who, "FightEvent", {event.page}});
        Fight(deeds, false);
        Players players(_folder + "/server");
        std::erase_if(fighting, [&](size_t who) {
            if (_friends[who]->Told()["battles"].Items().empty()) return false;
            auto record = players.FindUser(_friends[who]->Name().Str())->Get<ActivityModeProfile>();
            return event.hasEnded(record) && ++_ends[event.ends];
        });
    }
}

void Evening::Fight(const Deeds& deeds, bool mustMeet) {
    const double start = _minute;
    Do(deeds);
    CheckResults(deeds);
    if (mustMeet && _disturbedUntil < start) CheckMeeting(deeds);
}

/// All who were in the same battle must have seen the same result.
void Evening::CheckResults(const Deeds& deeds) {
    std::map<Text, std::vector<Json>> battles;
    for (const Deed& deed : deeds)
        for (const Json& seen : _friends[deed.who]->Told()["battles"].Items())
            battles[seen["name"].ToText()].push_back(seen);
    for (const auto& [name, seen] : battles) {
        for (const Json& one : seen)
            if (!IsSameResult(one, seen.front())) throw Error("they have seen different results");
        if (seen.size() > 1) ++_ends[seen.front()["kind"].ToText()];
    }
}

/// Who has got another plane meanwhile may be too strong for the others.
void Evening::CheckMeeting(const Deeds& deeds) const {
    const auto battleOf = [this](const Deed& deed) { return _friends[deed.who]->Told()["battles"][0]; };
    const Json first = battleOf(deeds.front());
    for (const Deed& deed : deeds) {
        const Json own = battleOf(deed);
        if (own.IsNull() || (own["plane"] == first["plane"] && own["name"] != first["name"]))
            throw Error("they have not met");
    }
}

void Evening::Compare() {
    for (const double rest = _minute + 1; _minute < rest || _server.HasBattles();) Play();
    Deeds deeds;
    for (size_t i = 0; i < _friends.size(); ++i) deeds.push_back({i, "Tell"});
    Do(deeds);
    for (const auto& each : _friends) {
        if (each->Told()["team"] != _friends.front()->Told()["team"])
            throw Error(each->Name().Str() + " sees another team");
        CompareWithServer(*each);
    }
}

/// Nobody has deserted but who has left a battle for another device.
void Evening::CompareWithServer(const Friend& each) const {
    Players players(_folder + "/server");
    const Player& record = *players.FindUser(each.Name().Str());
    const int reputation = record.Get<ReputationProfile>().ReputationValue;
    if (const auto moves = _moves.find(each.Name());
        reputation < ReputationProfile::Full - (moves == _moves.end() ? 0 : moves->second * Desertion))
        throw Error(Format("{0} has a reputation of only {1}", each.Name(), reputation));
    const Json known =
        Json::Object{{"id", record.Number("id")}, {"medals", record.Medals()}, {"reputation", reputation}};
    if (each.Told()["own"] != known)
        throw Error(Format("{0} has {1}, and should have {2}", each.Name(), each.Told()["own"].Write(),
                           known.Write()));
}

void Evening::Do(const Deeds& deeds) {
    for (const Deed& deed : deeds) {
        Note(*_friends[deed.who], Text(deed.errand) + " " + Json(deed.values).Write());
        _friends[deed.who]->Ask(deed.errand, deed.values);
    }
    AwaitAll();
    for (const Deed& deed : deeds) Note(*_friends[deed.who], _friends[deed.who]->Told().Write());
}

void Evening::AwaitAll() {
    while (std::ranges::any_of(_friends, [](const auto& each) { return each->IsBusy(); })) Play();
}

/// Whoever's clock is behind goes on.
void Evening::Play() {
    if (_minute >= _nextMishap) Disturb();
    const auto minute = [](const auto& each) { return each->Minute(); };
    Friend* next = std::ranges::min_element(_friends, {}, minute)->get();
    if (_left && _left->Minute() < next->Minute()) next = _left.get();
    _minute = next->Minute();
    _server.WorkUntil(_minute);
    next->Play();
}

void Evening::Disturb() {
    constexpr double Second = 1 / 60.0;
    constexpr const char* Kinds[] = {"is killed", "loses the connection", "stands still",
                                     "takes another device", "sees the server fail"};
    const size_t who = static_cast<size_t>(_random.Range(0, static_cast<int>(_friends.size())));
    Friend& victim = *_friends[who];
    const int kind = _random.Range(0, static_cast<int>(std::size(Kinds)));
    const double seconds = _random.Range(1.0f, kind == 1 ? 22.0f : 15.0f);  // his place is kept for 25
    Note(victim, Format("{0} for {1:F0} seconds", Kinds[kind], seconds));
    if (kind == 0) victim.KillGame(seconds * Second);
    if (kind == 1) victim.CutConnection(seconds * Second);
    if (kind == 2) victim.StandStill(seconds * Second);
    if (kind == 3) TakeOtherDevice(who);
    if (kind == 4) _server.Kill(_minute + seconds * Second);
    _nextMishap = _minute + _random.Range(0.2f, _calm);
    _disturbedUntil = _minute + 30 * Second;
}

/// The game on the old one goes on for a while.
void Evening::TakeOtherDevice(size_t who) {
    const Friend& old = *_friends[who];
    const bool hadPhone = old.Device() == old.Name() + Phone;
    auto next = std::make_unique<Friend>(old.Name(), old.Name() + (hadPhone ? Tablet : Phone), _start,
                                         _server, static_cast<uint32_t>(_random.Range(0, 1'000'000)));
    if (_left && _left->Device() == next->Device()) _left = nullptr;  // it starts again
    next->SetMinute(old.Minute());
    _left = std::exchange(_friends[who], std::move(next));
    _left->PutDown();
    ++_moves[_left->Name()];
}

/// How many battles and runs have come to their end, of those that friends fought together.
Text Evening::ListEnds() const {
    Text list = "";
    for (const auto& [what, times] : _ends) list += Format(", {0} {1}", times, what);
    return list;
}

void Evening::Note(const Friend& who, const Text& deed) {
    _deeds.push_back(Format("{0:F2} {1} {2}", _minute, who.Name(), deed));
    Log::Info(_deeds.back());
}
