#include "localserver/battle/rooms/BattleLeader.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/common/Extensions.h"
#include "localserver/Now.h"
#include "localserver/battle/Reputation.h"

using namespace engine;
using Code = Photon::PlaneEventCode;
using Photon::RoomPropertyKey;
using Photon::RoomSearchKey;

namespace {

/// Seconds before the start, which the devices show.
constexpr int CountDown = 1;
/// A device that was silent for so many seconds is not there.
constexpr float Presence = 1.5f;

bool IsHere(const Fighter& fighter) { return fighter.IsHere; }

bool MayComeBack(const Fighter& fighter) {
    constexpr float Patience = 25;
    const bool isOut = fighter.Unit && fighter.Unit->IsOut();
    return fighter.IsHere || (!fighter.HasGone && !isOut && fighter.AwayNow < Patience);
}

}  // namespace

BattleLeader::BattleLeader(IBattleRoom& room, std::string playersFolder)
    : _room(room),
      _playersFolder(std::move(playersFolder)),
      _fighters(room.Room().MaxPlayers, GameModeHelper::IsOfficerMode(Mode())),
      _virtualPlayers(IsFriendly() ? 20 : 5),
      _units(room),
      _combat(room, _units, *this) {}

void BattleLeader::Enter(Phase phase) {
    _phase = phase;
    _phaseTime = 0;
}

void BattleLeader::Update(float seconds) {
    constexpr float LongestLoading = 60, LongestEntrance = 20;
    const auto hasLoaded = [](const Fighter& fighter) {
        return !fighter.IsHere || fighter.Data->IsAllLoaded;
    };
    const auto isReady = [this](const Fighter& fighter) {
        return !fighter.IsHere || (fighter.IsReady && _room.Silence(fighter.ActorNr()) < Presence);
    };
    // Who has lost his connection before the battle was announced does not take part in it.
    const auto hasSpoken = [this](const Fighter& fighter) {
        return _room.Silence(fighter.ActorNr()) < _phaseTime;
    };
    _phaseTime += seconds;
    switch (_phase) {
        case Phase::Gathering:
            if (_fighters.AnyPerson(IsHere)) _virtualPlayers.Wait(seconds);
            return Gather();
        case Phase::Announced:
            _virtualPlayers.Wait(seconds);  // somebody may leave now, again and again
            if (Lasts(CountDown) || !_fighters.AllPeople(hasSpoken)) return;
            _room.Tell(Code::StartLoadBattlefield, SetUp());
            return Enter(Phase::Loading);
        case Phase::Loading:
            if (!Lasts(LongestLoading) || _fighters.AllPeople(hasLoaded)) Prepare();
            return;
        case Phase::Entering:
            if (!Lasts(LongestEntrance) || _fighters.AllPeople(isReady)) Start();
            return;
        case Phase::Fighting:
            return Fight(seconds);
        case Phase::Over:
            return NoteWhoHears();
    }
}

// ---- players who come and leave

void BattleLeader::OnJoined(Photon::RoomPlayer& player) {
    if (Fighter* known = _fighters.Find(player.ActorNr)) return Return(*known);
    Players players = Records();
    const bool isKnown = players.FindUser(player.UserId);
    if (!isKnown || _phase != Phase::Gathering || _fighters.IsFull()) return _room.SendAway(player.ActorNr);
    auto fighter = Make<Fighter>();
    Read(*fighter, player, players);
    Admit(fighter);
}

void BattleLeader::Read(Fighter& fighter, const Photon::RoomPlayer& player, Players& players) const {
    Player& record = *players.FindUser(player.UserId);
    fighter.Read(record, player, Mode(), Cup());
    const bool isForMedals =
        GameModeHelper::IsPVPMode(Mode()) && !IsFriendly() && fighter.ActMode == ActMode::None;
    if (isForMedals && !Reputation(record).CanBattle()) throw Error("the player has left too many battles");
    fighter.ShowTeam(players.TeamOf(fighter.Id));
    CheckEntry(fighter, players);
}

ActMode BattleLeader::Cup() const {
    const bool isCup = Mode() == GameMode::PHOTON_VER_2V2 && !IsFriendly();
    return isCup ? Property(RoomSearchKey::ActModeKey, ActMode::None) : ActMode::None;
}

void BattleLeader::Admit(const Ref<Fighter>& fighter) {
    _fighters.Add(fighter);
    _room.Tell(Code::PlayerJoinGame, _fighters.Datas());
    Open(!_fighters.IsFull());
}

/// Lets others find the room and join the players, or not.
void BattleLeader::Open(bool isOpen) {
    _room.SetOpen(isOpen);
    _room.ChangeProperties({{RoomSearchKey::RoomCanJoinKey, int{isOpen}}});
}

void BattleLeader::OnLeft(Photon::RoomPlayer& player) {
    const Ref<Fighter> fighter = _fighters.Find(player.ActorNr);
    if (!fighter) return;
    if (_phase == Phase::Over && !fighter->KnowsResult) Contain([&] { TellLater({fighter}); });
    if (_phase <= Phase::Announced || _phase == Phase::Over) return Dismiss(*fighter);
    if (std::exchange(fighter->IsHere, false)) {
        fighter->IsMissed = !fighter->Unit || !fighter->Unit->IsOut();
        fighter->HasVanished = _phase < Phase::Fighting && _room.Silence(fighter->ActorNr()) > Presence;
        _room.Tell(Code::PlayerLeaveBattlefiled, fighter->ActorNr());
    }
    if (player.IsInactive) return;
    fighter->Desert();
    if (!_fighters.AnyPerson(MayComeBack)) End();
}

void BattleLeader::Remove(int actorNr) {
    _fighters.Remove(actorNr);
    _room.SendAway(actorNr);
    _room.Tell(Code::PlayerLeaveGameBeforStart, actorNr);
}

/// Removes a player. Another one can take his place: a virtual one at once, if the others have waited long
/// enough.
void BattleLeader::Dismiss(const Fighter& fighter) {
    Remove(fighter.ActorNr());
    if (_phase == Phase::Over) return TryRematch();
    if (AskLast()) return;
    Enter(Phase::Gathering);
    Open(true);
    Gather();
}

/// Brings a player back. If he has missed the end, he gets his result.
void BattleLeader::Return(Fighter& fighter) {
    fighter.IsHere = true;
    fighter.HasGone = false;
    fighter.AwayNow = 0;
    _room.Tell(Code::PlayerJoinBattlefiled, fighter.ActorNr());
    if (_phase == Phase::Over) return _room.TellPlayer(fighter.ActorNr(), Code::GameOver, _result);
    _units.AwaitReturnOf(fighter.ActorNr());
    _room.TellPlayer(fighter.ActorNr(), Code::UpdatePlayerGameState, _fighters.Datas());
    _room.TellPlayer(fighter.ActorNr(), Code::StartLoadBattlefield, SetUp());
}

/// Removes another player, if this is a battle among friends and the sender has invited them.
void BattleLeader::KickOut(const Fighter& sender, int actorNr) {
    const bool isHost = sender.ActorNr() == _room.Room().MasterActorNr;
    if (!IsFriendly() || !isHost || _phase != Phase::Gathering) return;
    Remove(actorNr);
    Open(true);
}

// ---- before the battle

void BattleLeader::Gather() {
    if (_fighters.IsFull()) return Announce();
    if (!_fighters.AnyPerson(IsHere) || !_virtualPlayers.Comes()) return;
    const auto& all = _fighters.All();
    const auto person =
        std::ranges::find(all, false, [](const auto& fighter) { return fighter->IsVirtual(); });
    const Ref<Fighter> rival = DrawRival(**person);
    if (!rival) return;
    rival->ShowTeam(Records().TeamOf(rival->Id));
    Train(*rival);
    Admit(rival);
}

/// Strangers find the room, so its maker has no say in this: they could wait for ever.
Ref<Fighter> BattleLeader::DrawRival(const Fighter& person) {
    return VirtualPlayers::Draw(person, _fighters, _units.NextActorNr());
}

void BattleLeader::Announce() {
    Open(false);
    for (const auto& fighter : _fighters.All()) {
        fighter->Data->IsAgreeStart = 1;
        fighter->Data->IsAllLoaded = 0;
    }
    _room.Tell(Code::UpdatePlayerGameState, _fighters.Datas());
    _room.Tell(Code::BeforStartLoadBattlefield, CountDown);
    Enter(Phase::Announced);
}

RoomTable BattleLeader::SetUp() const {
    return {{CloudMsgKey::terrainName, Property(RoomPropertyKey::Terrain, uint8_t{0})},
            {CloudMsgKey::gameDatas, _fighters.Datas()},
            {CloudMsgKey::gameMode, static_cast<int>(Mode())},
            {CloudMsgKey::maxGameTime, Length().time * 1000},
            {CloudMsgKey::overTime, Length().overtime * 1000},
            {CloudMsgKey::isFriendlyBattle, IsFriendly()},
            {CloudMsgKey::isInvitational, Property(RoomPropertyKey::Invitational, false)},
            {CloudMsgKey::missionId, _fighters.All().front()->MissionId}};
}

void BattleLeader::Prepare() {
    _places.emplace(TerrainNameHelper::GetTerrain(Property(RoomPropertyKey::Terrain, uint8_t{0})));
    _clock.emplace(_room, Length());
    _report.emplace(Mode(), IsFriendly());
    _units.Clear();
    for (const auto& fighter : _fighters.All()) {
        const Coord place = _places->AtStart(fighter->Camp(), _fighters.NumberInCamp(*fighter));
        fighter->Prepare(LivesOf(*fighter), place);
        _units.Add({fighter->Unit});
    }
    OnPrepared();
    _units.Introduce();
    Enter(Phase::Entering);
}

/// Tells a player who comes later, or comes back, the present state of the battle.
void BattleLeader::OnLoaded(Fighter& fighter) {
    fighter.Data->IsAllLoaded = 1;
    _room.PassOn(fighter.ActorNr(), Code::ChangeSceneState, uint8_t{1});
    if (_phase != Phase::Entering && _phase != Phase::Fighting) return;
    _units.IntroduceTo(fighter.ActorNr());
    _clock->TellPlayer(fighter.ActorNr());
    _room.TellPlayer(fighter.ActorNr(), Code::UpdateBattlefieldInfo, GetInfo());
}

void BattleLeader::Start() {
    if (IsSideMissing()) return CallOff();
    Enter(Phase::Fighting);
    _clock->Tell();
    OnStarted();
    TellInfo();
}

/// Whether somebody would fight for medals against a side on which nobody is there.
bool BattleLeader::IsSideMissing() const {
    const bool isForMedals = GameModeHelper::IsPVPMode(Mode()) && !IsFriendly();
    const bool areBothThere = _fighters.Any(Camp::Blue, IsHere) && _fighters.Any(Camp::Red, IsHere);
    return isForMedals && !areBothThere && _fighters.AnyPerson(IsHere);
}

/// Ends the battle before it begins.
void BattleLeader::CallOff() {
    for (const auto& fighter : _fighters.All())
        if (!fighter->IsHere) fighter->Desert();
    End();
}

// ---- the battle

void BattleLeader::Fight(float seconds) {
    const bool isAnyoneHere = _fighters.AnyPerson(IsHere);
    CountAbsence(seconds, isAnyoneHere);
    if (isAnyoneHere) PassTime(seconds);
    if (IsOver() || !_fighters.AnyPerson(MayComeBack)) End();
}

void BattleLeader::PassTime(float seconds) {
    _clock->Update(seconds);
    _units.Update(seconds);
    Revive();
    OnFight(seconds);
    if (_clock->IsTimeOver() && !_clock->IsInOvertime() && !IsOver()) BeginOvertime();
}

void BattleLeader::BeginOvertime() {
    _clock->BeginOvertime();
    TellInfo();
}

/// Counts how long players have been away. A plane without its player is lost after a while. When nobody is
/// there, the battle waits for longer.
void BattleLeader::CountAbsence(float seconds, bool isAnyoneHere) {
    constexpr float FlyingAlone = 5;
    for (const auto& fighter : _fighters.All()) {
        if (fighter->IsHere) continue;
        if (fighter->IsMissed) fighter->AwayTime += seconds;
        fighter->AwayNow += isAnyoneHere ? seconds : seconds / 2;
        const bool isFalling = isAnyoneHere && fighter->AwayNow > FlyingAlone;
        if (isFalling && fighter->Unit->IsAlive()) _combat.Destroy(*fighter->Unit);
    }
}

void BattleLeader::Revive() {
    constexpr float ReviveTime = 4;
    for (const auto& fighter : _fighters.All()) {
        BattleUnit& plane = *fighter->Unit;
        const bool isLost = !plane.IsAlive() && !plane.IsOut();
        if (isLost && plane.DeadTime >= ReviveTime && fighter->IsHere)
            plane.Enter(_places->Away(_units.PlacesOf(Other(plane.Camp()))));
    }
}

bool BattleLeader::HasFighters(Camp camp) const {
    return _fighters.Any(camp,
                         [](const Fighter& fighter) { return fighter.IsFighting() && MayComeBack(fighter); });
}

bool BattleLeader::IsOver() const {
    return IsBeaten(Camp::Blue) || IsBeaten(Camp::Red) || IsDecided() ||
           _clock->HasEnded(Score(Camp::Blue) == Score(Camp::Red));
}

bool BattleLeader::IsDecided() const {
    return std::max(Score(Camp::Blue), Score(Camp::Red)) >= GameModeHelper::GetPVPMaxScore(Mode());
}

/// Lets the virtual players of two teams fight on when no device is left to fly their planes. Whoever was out
/// could go home: his side fares as if he had watched it, which `pilots leaving` measures.
void BattleLeader::FightByChance() {
    constexpr float Second = 1, StrikesPerSecond = 0.2f;
    while (!IsOver()) {
        PassTime(Second);
        CountAbsence(Second, false);
        for (const auto& fighter : _fighters.All())
            if (Random::Shared().Chance(StrikesPerSecond * Second)) StrikeAnybody(*fighter->Unit);
    }
}

void BattleLeader::StrikeAnybody(BattleUnit& attacker) {
    constexpr float Shells = 10;
    std::vector<BattleUnit*> enemies;
    for (const auto& fighter : _fighters.All())
        if (fighter->Camp() != attacker.Camp() && fighter->Unit->IsAlive()) enemies.push_back(fighter->Unit);
    if (!attacker.IsAlive() || enemies.empty()) return;
    const int drawn = Random::Shared().Range(0, static_cast<int>(enemies.size()));
    _combat.Strike(attacker, *enemies[static_cast<size_t>(drawn)], Shells * attacker.Weapons.ShellDamage());
}

void BattleLeader::OnUnitHit(BattleUnit& target, BattleUnit* attacker, float damage) {
    OnHit(target, attacker, damage);
}

void BattleLeader::OnUnitLost(BattleUnit& victim, BattleUnit* attacker) {
    if (const Fighter* shooter = attacker ? _fighters.Find(attacker->ActorNr()) : nullptr)
        _report->AddKill(*shooter, victim);
    OnShotDown(victim, attacker);
}

void BattleLeader::OnShotDown(BattleUnit& victim, BattleUnit* attacker) {
    if (victim.IsPlayer()) AddScore(Other(victim.Camp()), 1);
}

void BattleLeader::AddScore(Camp camp, int points) {
    (camp == Camp::Blue ? _report->Score.Blue : _report->Score.Red) += points;
    TellInfo();
}

void BattleLeader::Send(PhotonUnitType kind, SpecificType type, int grade, Camp camp, const Coord& place) {
    UnitPos unit(type, grade);
    unit.actorNr = _units.NextActorNr();
    unit.camp = camp;
    unit.position = place.position;
    unit.angle = place.angle;
    _units.Add({Make<BattleUnit>(unit, kind)});
}

int BattleLeader::CountLiving(PhotonUnitType kind, Camp camp) const {
    return static_cast<int>(std::ranges::count_if(_units.All(), [&](const auto& unit) {
        return unit->IsAlive() && unit->GameData->PhotonUnitType == kind && unit->Camp() == camp;
    }));
}

BattleLeader::Info BattleLeader::GetInfo() const {
    Info info{{CloudMsgKey::isInOvertime, int{_clock->IsInOvertime()}},
              {CloudMsgKey::redScore, Score(Camp::Red)},
              {CloudMsgKey::blueScore, Score(Camp::Blue)}};
    Describe(info);
    return info;
}
void BattleLeader::TellInfo() const { _room.Tell(Code::UpdateBattlefieldInfo, GetInfo()); }

// ---- events of players

void BattleLeader::OnEvent(Photon::RoomPlayer& sender, uint8_t code, const Boxed& content) {
    const Ref<Fighter> fighter = _fighters.Find(sender.ActorNr);
    if (fighter) Contain([&] { Hear(*fighter, code, content); });
}

void BattleLeader::Hear(Fighter& sender, uint8_t code, const Boxed& content) {
    switch (code) {
        case Code::ChangeSceneState:
            return OnLoaded(sender);
        case Code::LoadingSceneUnloaded:
            sender.IsReady = true;
            return;
        case Code::KickoutPlayer:
            return KickOut(sender, content.As<int>());
        case Code::Rematch:
            return WishRematch(sender);
        default:
            if (_phase == Phase::Fighting) _combat.Hear(sender.ActorNr(), code, content);
    }
}

// ---- the result

/// Ends the battle. The records are changed first, so that players have their rewards whatever happens to the
/// devices.
void BattleLeader::End() {
    if (!_report) Prepare();  // everybody has left while the battle was loading
    for (const auto& fighter : _fighters.All())
        if (!MayComeBack(*fighter)) fighter->Desert();
    const bool hasBegun = _clock->Seconds() > 0;
    if (hasBegun && _fighters.IsForTeams() && !_fighters.AnyPerson(MayComeBack)) FightByChance();
    if (IsTooShort()) {
        ForgiveVanished();
        _report->CallOff();
    } else {
        CompleteScore(_report->Score);
    }
    for (const auto& fighter : _fighters.All()) _report->AddFighter(*fighter, _clock->Seconds());
    _news.clear();
    Contain([&] { _news = BattleRewards(_playersFolder).Give(*_report); });
    _result = WriteRecord<ClosingStatus>(*_report).Write();
    const bool hadCompany = !_fighters.OnlyPerson();
    std::vector<Ref<Fighter>> away;
    for (const auto& fighter : _fighters.All()) {
        fighter->Data->IsAgreeStart = fighter->IsVirtual();
        fighter->AwaitsOthers = hadCompany;
        if (!fighter->IsHere) away.push_back(fighter);
    }
    Contain([&] { TellLater(away); });
    Enter(Phase::Over);
    NoteWhoHears();
    _room.Tell(Code::GameOver, _result);
}

/// Whether a battle for rewards was decided in its first seconds, in which nobody shoots down three planes,
/// or was left then. Otherwise a player's second account could let him win all day.
bool BattleLeader::IsTooShort() const {
    constexpr float FirstSeconds = 30;
    if (_clock->Seconds() >= FirstSeconds || IsFriendly() || GameModeHelper::IsOfficerMode(Mode()))
        return false;
    return GameModeHelper::IsPVPMode(Mode()) ||
           std::ranges::any_of(_fighters.All(), [](const auto& fighter) { return fighter->HasDeserted; });
}

/// Who has left on purpose pays for that, and who vanishes time and again.
void BattleLeader::ForgiveVanished() {
    Players players = Records();
    for (const auto& fighter : _fighters.All()) {
        Player* player = fighter->HasDeserted && fighter->HasVanished ? players.Find(fighter->Id) : nullptr;
        if (player && Reputation(*player).Forgives(Now())) fighter->HasDeserted = false;
    }
    players.Save();
}

/// Whoever has not heard the result reads it in his hangar.
void BattleLeader::TellLater(const std::vector<Ref<Fighter>>& away) {
    if (away.empty()) return;
    Players players = Records();
    for (const auto& fighter : away) {
        if (const auto news = _news.find(fighter->Id); news != _news.end())
            players.TellLater(fighter->Id, news->second);
        fighter->KnowsResult = true;
    }
    players.Save();
}

/// Notes whose device has heard the result: it still speaks, or has spoken since.
void BattleLeader::NoteWhoHears() const {
    constexpr float Way = 1;  // seconds, for the result to the device and its next word to the room
    for (const auto& fighter : _fighters.All()) {
        const float silence = _room.Silence(fighter->ActorNr());
        if (fighter->IsHere) fighter->KnowsResult = silence < Presence || silence + Way < _phaseTime;
    }
}

void BattleLeader::CompleteScore(ClosingScore& score) const {
    for (const Camp camp : {Camp::Blue, Camp::Red}) {
        const int lead = Score(camp) - Score(Other(camp));
        if (!HasFighters(camp) && HasFighters(Other(camp)) && lead >= 0)
            (camp == Camp::Blue ? score.Red : score.Blue) += lead + 1;
    }
}

void BattleLeader::WishRematch(Fighter& fighter) {
    if (_phase != Phase::Over) return;
    fighter.Data->IsAgreeStart = 1;
    _room.PassOn(fighter.ActorNr(), Code::Rematch, {});
    _room.Tell(Code::UpdatePlayerGameState, _fighters.Datas());
    TryRematch();
}

/// Starts the battle again as soon as all players who are still there want it. Others can replace those who
/// have left.
void BattleLeader::TryRematch() {
    const auto wantsIt = [](const Fighter& fighter) { return fighter.Data->IsAgreeStart != 0; };
    const auto mayBegin = [&](const Fighter& fighter) { return !fighter.IsHere || wantsIt(fighter); };
    if (!_fighters.AnyPerson(wantsIt) || !_fighters.AllPeople(mayBegin)) return;
    SendAbsentAway();
    ReadPlayersAgain();
    if (AskLast()) return;
    DrawOtherTerrain();
    _report.reset();
    Open(!_fighters.IsFull());
    Enter(Phase::Gathering);
}

/// Asks the last player who is here whether he wants to fight others, too, when all whom he has met have
/// left. The battle waits for his answer, which is another wish.
bool BattleLeader::AskLast() {
    Fighter* last = _fighters.OnlyPerson();
    if (!last || !std::exchange(last->AwaitsOthers, false)) return false;
    last->Data->IsAgreeStart = 0;
    _room.Tell(Code::UpdatePlayerGameState, _fighters.Datas());
    Open(false);
    Enter(Phase::Over);
    return true;
}

void BattleLeader::SendAbsentAway() {
    const auto all = _fighters.All();
    for (const auto& fighter : all)
        if (!fighter->IsHere) Remove(fighter->ActorNr());
}

/// The last battle has changed their records. Who may not fight here any more has to go.
void BattleLeader::ReadPlayersAgain() {
    Players players = Records();
    const auto all = _fighters.All();
    for (const auto& fighter : all) {
        const auto* player = _room.Room().FindPlayer(fighter->ActorNr());
        const auto read = [&] { Read(*fighter, *player, players); };
        if (player && !Contain(read)) Remove(fighter->ActorNr());
    }
}

void BattleLeader::DrawOtherTerrain() {
    const auto last = static_cast<TerrainName>(Property(RoomPropertyKey::Terrain, uint8_t{0}));
    TerrainName next = last;
    while (next == last) next = TerrainNameHelper::GenerateRandomTerrain();
    _room.ChangeProperties({{RoomPropertyKey::Terrain, static_cast<uint8_t>(next)}});
}
