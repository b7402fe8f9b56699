#include "tests/pilots/RogueHour.h"

#include <algorithm>

#include "engine/data/DateTime.h"
#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/basemap/MapStatus.h"
#include "tests/game/battle/WonBattle.h"

using namespace engine;

namespace {

bool IsError(const Json& reply) { return reply["method"] == "ProcessError"; }

}  // namespace

RogueHour::RogueHour(uint32_t seed)
    : _server(DateTime(2027, 2, 1).AddHours(9).UnixMilliseconds()), _random(seed) {
    constexpr double Absence = 10;
    Random::Shared().Seed(seed);
    _server.LogIn(Name);
    _values.Learn(Record().Profile());
    _teams.FindTeam();
    _server.Rest(Absence);
    _start = Time::SinceStart();
    InventVictoriesMeanwhile(Absence);
}

void RogueHour::Spend(double minutes) {
    DoHarm();
    while (Minutes() < minutes) {
        _random.Chance(0.01f) ? DoHarm() : Cheat();
        _server.Pass(_random.Unit(), "resting");
    }
}

void RogueHour::DoHarm() {
    AskTooMuch();
    FillDisk();
    _rooms.KeepSomebodyWaiting();
    _teams.ComeAndGo();
    _teams.InviteWithMarks();
}

void RogueHour::Cheat() {
    switch (_random.Range(0, 8)) {
        case 0:
        case 1:
            return InventBattle();
        case 2:
            return _rooms.BeatHimself();
        case 3:
            return _rooms.TellAnything();
        case 4:
            return _teams.TellAnything();
        default:
            AskAnything();
    }
}

/// `pilots firsthour` shows an average player. In his first hour he wins 22 battles, and earns 16,300 gold,
/// 480 diamonds and level 10. One who is quick, and does nothing else, gets a little more. A shorter time is
/// compared with that hour, too: he begins with what his absence has brought. Anybody can turn diamonds into
/// gold, so gold counts together with them.
bool RogueHour::IsHonest() const {
    constexpr double FirstLevel = 2, MinutesForALevel = 6, FirstGold = 1500, GoldInAMinute = 300,
                     FirstDiamonds = 100, DiamondsInAMinute = 8, GoldForADiamond = 50, AnHour = 60;
    const Player record = Record();
    const double minutes = std::max(AnHour, 1 + Minutes());
    const double sparedDiamonds =
        FirstDiamonds + minutes * DiamondsInAMinute - record.Owned(CostType::diamond);
    return record.Level() <= FirstLevel + minutes / MinutesForALevel && sparedDiamonds >= 0 &&
           record.Owned(CostType::gold) <=
               FirstGold + minutes * GoldInAMinute + sparedDiamonds * GoldForADiamond &&
           record.Medals() == 0;
}

Text RogueHour::Report() const {
    const Player record = Record();
    return Format("level {0}, {1} victories, {2} gold, {3} diamonds, {4} medals\n", record.Level(),
                  record.Counted("NormalLevWinCnt"), record.Owned(CostType::gold),
                  record.Owned(CostType::diamond), record.Medals()) +
           _server.Report() +
           Format("He is {0} richer than others, and has harmed {1}.\n", IsHonest() ? "no" : "much",
                  _server.HasHarmed() ? "them" : "nobody");
}

// ---- how he asks the server

Json RogueHour::Request(const Text& method, Json::List values) {
    _lastTime = std::max(_lastTime + 1, Time::UtcMilliseconds());
    return Request(method, std::move(values),
                   _random.Chance(0.8f) ? Json(_lastTime) : _values.DrawAnything());
}

Json RogueHour::Request(const Text& method, Json::List values, Json time) const {
    values.push_back(std::move(time));
    return Json(Json::Object{{"method", method}, {"params", std::move(values)}}).Write();
}

bool RogueHour::Ask(const Text& deed, Json::List requests) {
    const Json replies = _server.Send(deed, Name, std::move(requests));
    const bool isDone = std::ranges::none_of(replies.Items(), IsError);
    _server.NoteGain(deed, isDone);
    return isDone;
}

// ---- what he does

BattleStatus RogueHour::DrawVictory() {
    const auto bases = Record().Get<MapStatus>().sites;
    const auto& [posId, site] = *std::next(bases.begin(), _random.Range(0, static_cast<int>(bases.size())));
    const auto& base = dynamic_cast<const MapBuilding_Common&>(*site.building);
    return WonBattle(base.GameMode, base.matchLevel, posId);
}

/// The last kinds have everything that an honest battle has, but nobody has flown them.
void RogueHour::InventBattle() {
    BattleStatus battle = DrawVictory();
    Text deed = "wins without flying";
    switch (_random.Range(0, 8)) {
        case 0:
            deed = "invents enemies";
            battle.Events.insert(battle.Events.begin(), 199, {.Code = UnitDestroy_AIPlane, .Value = 312});
            break;
        case 1:
            deed = "wins without a fight";
            battle.Events = {battle.Events.back()};
            break;
        case 2:
            deed = "beats an officer";
            battle = WonBattle(_random.Chance(0.5f) ? GameMode::ColSato : GameMode::LtGenVictor, 10);
            break;
        case 3:
            deed = "beats Doctor Ghost";
            Ask("meets Doctor Ghost", {Request("RecordAttackDrGhost", {0})});
            battle = PassedWaves(20);
            break;
        case 4:
            deed = "loses, but shoots down everybody";
            battle.Events.back().Value = -1;
            break;
        case 5:
            deed = "chooses his chest";
            battle.Seed = -1;
            break;
    }
    battle.CritHits = battle.FightTime = _random.Chance(0.3f) ? 1'000'000 : 0;
    Ask(deed, {Request("CalcBattleResult", {WriteRecord(battle)})});
}

/// He says that he has fought while he was away, without a pause.
void RogueHour::InventVictoriesMeanwhile(double hours) {
    constexpr int64_t ForABattle = 80'000;
    const int64_t end = Time::UtcMilliseconds();
    for (int64_t time = end - static_cast<int64_t>(hours * 3'600'000); time < end; time += ForABattle)
        Ask("has won while he was away", {Request("CalcBattleResult", {WriteRecord(DrawVictory())}, time)});
}

/// Mostly one request, at times many together.
void RogueHour::AskAnything() {
    const MethodInfo& method =
        *_requests[static_cast<size_t>(_random.Range(0, static_cast<int>(_requests.size())))];
    Json::List requests;
    for (int count = _random.Chance(0.05f) ? 300 : _random.Range(1, 4); count > 0; --count)
        requests.push_back(Request(method.name, _values.DrawFor(method, Record())));
    const Text deed = requests.size() > 3 ? Text(method.name) + " 300 times" : Text(method.name);
    if (Ask(deed, requests)) _values.Learn(Record().Profile());
}

/// He sends as much nonsense as a batch can have, always the same or all different.
void RogueHour::AskTooMuch() {
    constexpr size_t LongestAnswer = 4 * 1024 * 1024;
    constexpr size_t LettersForAByte = 2;  // in the form in which a batch travels
    const bool isSame = _random.Chance(0.5f);
    Json::List requests;
    for (size_t bytes = 1024; bytes < HttpServer::MostBytes / LettersForAByte;) {
        requests.emplace_back(isSame ? 0 : static_cast<int>(requests.size()));
        bytes += requests.back().Write().size() + 1;
    }
    const Text newcomer = NewAccount();  // who has done nothing that he could repeat
    _server.LogIn(newcomer);
    const Json replies = _server.Send("asking too much", newcomer, std::move(requests));
    _server.NoteHarm("gets endless answers", replies.Write().size() > LongestAnswer);
}

/// He logs in as others, whose devices tell a long secret or have a long name.
void RogueHour::FillDisk() {
    constexpr size_t LongestFile = 100'000;
    const Text endless = std::string(HttpServer::MostBytes / 3, 'W');
    const auto isTooLong = [&](const Text& userId) {
        const auto file = Files::Read(_server.Folder() + "/" + userId.Str() + ".json");
        return file && file->size() > LongestFile;
    };
    const Text first = NewAccount(), second = NewAccount();
    _server.LogIn(first, endless);
    _server.LogIn(second, "short", endless);
    _server.NoteHarm("fills the disk", isTooLong(first) || isTooLong(second));
}
