#pragma once

#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Extensions.h"
#include "game/config/GameModeHelper.h"
#include "localserver/battle/rooms/BattleClock.h"
#include "localserver/battle/rooms/BattleRewards.h"
#include "localserver/battle/rooms/BirthPlaces.h"
#include "localserver/battle/rooms/ClosingReport.h"
#include "localserver/battle/rooms/Combat.h"
#include "localserver/battle/rooms/IRoomLeader.h"
#include "localserver/battle/rooms/Lineup.h"
#include "localserver/battle/rooms/VirtualPlayers.h"
#include "localserver/player/Players.h"

/// Leads a battle of players, from the arrival of the first one to the result. Its own rules are those of
/// planes against planes: each has three lives, and the side wins that shoots down more. Challenges derive
/// theirs from it.
class BattleLeader : public IRoomLeader, private IHitListener {
public:
    /// The folder has the players' records.
    BattleLeader(IBattleRoom& room, std::string playersFolder);

    void OnJoined(Photon::RoomPlayer& player) final;
    void OnLeft(Photon::RoomPlayer& player) final;
    void OnEvent(Photon::RoomPlayer& sender, uint8_t code, const engine::Boxed& content) final;
    bool NeedsMaster() const final { return _phase >= Phase::Entering; }
    void Update(float seconds) final;

protected:
    /// Keys are those of CloudMsgKey, as for the devices' controllers.
    using Info = engine::OrderedMap<uint8_t, int>;

    // The rules

    virtual int LivesOf(const Fighter& fighter) const { return 3; }
    /// Runs for everybody who wants to fight here. It is an error when he may not.
    virtual void CheckEntry(const Fighter& fighter, const Players& players) const {}
    /// Creates the virtual player who comes next, since nobody else does. None when all stay away.
    virtual engine::Ref<Fighter> DrawRival(const Fighter& person);
    /// Changes him to suit the mode.
    virtual void Train(Fighter& rival) const {}
    /// Runs when all planes exist. Other units can be added now or later.
    virtual void OnPrepared() {}
    /// Runs when the clock starts.
    virtual void OnStarted() {}
    virtual void OnFight(float seconds) {}
    /// Runs after a hit that has taken so much armour. The attacker is none when the unit has crashed by
    /// itself.
    virtual void OnHit(BattleUnit& target, BattleUnit* attacker, float damage) {}
    /// Runs when a unit is lost. For a player's plane, the other side gets a point.
    virtual void OnShotDown(BattleUnit& victim, BattleUnit* attacker);
    /// Whether the battle is decided before its time is over.
    virtual bool IsDecided() const;
    /// Whether the side has nobody left who could go on.
    virtual bool IsBeaten(Camp camp) const { return !HasFighters(camp); }
    /// Completes the score at the end. A side that was left by all loses.
    virtual void CompleteScore(ClosingScore& score) const;
    /// Adds values that the devices show besides the score.
    virtual void Describe(Info& info) const {}

    // For subclasses with other rules

    IBattleRoom& Room() const { return _room; }
    /// The players' records, as they are now.
    Players Records() const { return Players(_playersFolder); }
    const Lineup& Fighters() const { return _fighters; }
    BattleUnits& Units() { return _units; }
    const BirthPlaces& Places() const { return *_places; }
    GameMode Mode() const { return Property(Photon::RoomSearchKey::GameModeKey, GameMode::Null); }
    bool IsTimeOver() const { return _clock->IsTimeOver(); }
    /// For how many seconds players have waited for others.
    float WaitTime() const { return _virtualPlayers.WaitTime(); }

    int Score(Camp camp) const { return camp == Camp::Blue ? _report->Score.Blue : _report->Score.Red; }
    void AddScore(Camp camp, int points);
    /// Sends the score and the values of Describe, after they have changed.
    void TellInfo() const;
    static Camp Other(Camp camp) { return camp == Camp::Blue ? Camp::Red : Camp::Blue; }

    /// Adds a unit that the master's device flies.
    void Send(PhotonUnitType kind, SpecificType type, int grade, Camp camp, const Coord& place);
    int CountLiving(PhotonUnitType kind, Camp camp) const;
    template <class T>
    T Property(const char* key, T otherwise) const {
        return Extensions::TryGet(_room.Room().CustomProperties, key, otherwise);
    }

private:
    enum class Phase { Gathering, Announced, Loading, Entering, Fighting, Over };

    void Enter(Phase phase);
    bool Lasts(float seconds) const { return _phaseTime < seconds; }
    bool IsFriendly() const { return Property(Photon::RoomPropertyKey::FriendlyBattle, false); }
    /// The cup for which the room was opened. Others can fight there, too.
    ActMode Cup() const;
    BattleLength Length() const {
        return GameModeHelper::GetBattleLength(Mode(), Property(Photon::RoomPropertyKey::MissionID, 0));
    }

    // Players who come and leave
    void Read(Fighter& fighter, const Photon::RoomPlayer& player, Players& players) const;
    void Admit(const engine::Ref<Fighter>& fighter);
    void Open(bool isOpen);
    void Dismiss(const Fighter& fighter);
    void Remove(int actorNr);
    void Return(Fighter& fighter);
    void KickOut(const Fighter& sender, int actorNr);

    // Before the battle
    void Gather();
    void Announce();
    RoomTable SetUp() const;
    void Prepare();
    void Start();
    bool IsSideMissing() const;
    void CallOff();
    void OnLoaded(Fighter& fighter);

    // The battle
    void Fight(float seconds);
    void PassTime(float seconds);
    void CountAbsence(float seconds, bool isAnyoneHere);
    void Revive();
    bool HasFighters(Camp camp) const;
    void BeginOvertime();
    bool IsOver() const;
    void FightByChance();
    void StrikeAnybody(BattleUnit& attacker);
    Info GetInfo() const;
    void Hear(Fighter& sender, uint8_t code, const engine::Boxed& content);

    void OnUnitHit(BattleUnit& target, BattleUnit* attacker, float damage) final;
    void OnUnitLost(BattleUnit& victim, BattleUnit* attacker) final;

    // The result
    void End();
    void TellLater(const std::vector<engine::Ref<Fighter>>& away);
    void NoteWhoHears() const;
    bool IsTooShort() const;
    void ForgiveVanished();
    void WishRematch(Fighter& fighter);
    void TryRematch();
    bool AskLast();
    void SendAbsentAway();
    void ReadPlayersAgain();
    void DrawOtherTerrain();

    IBattleRoom& _room;
    const std::string _playersFolder;
    Lineup _fighters;
    VirtualPlayers _virtualPlayers;
    BattleUnits _units;
    Combat _combat;

    Phase _phase = Phase::Gathering;
    float _phaseTime = 0;

    // These belong to one battle
    std::optional<BirthPlaces> _places;
    std::optional<BattleClock> _clock;
    std::optional<ClosingReport> _report;
    /// The result in the form in which it was sent.
    engine::Text _result;
    BattleRewards::News _news;
};
