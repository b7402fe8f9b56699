#pragma once

#include <set>

#include "game/battle/units/UnitActorNrMgr.h"
#include "localserver/battle/rooms/BattleUnit.h"
#include "localserver/battle/rooms/IBattleRoom.h"

/// Has all units of a battle, and tells the devices of every change.
class BattleUnits {
public:
    explicit BattleUnits(IBattleRoom& room) : _room(room) {}

    /// A new number for a unit that no player drives.
    int NextActorNr() { return _numbers.GetActorNr(); }
    /// Adds units. The devices are told immediately if they know the others already.
    void Add(const std::vector<engine::Ref<BattleUnit>>& units);
    const std::vector<engine::Ref<BattleUnit>>& All() const { return _units; }
    /// The unit with this number; none when there is none.
    BattleUnit* Find(int actorNr) const;

    /// The last known places of a side's units.
    std::vector<engine::Vector3> PlacesOf(Camp camp) const;

    /// Describes all units to all players, or to one who has come later.
    void Introduce();
    void IntroduceTo(int actorNr);
    /// A player who comes back hears of no changes until his device has loaded the battle and the units are
    /// introduced to it again.
    void AwaitReturnOf(int actorNr) { _returning.insert(actorNr); }
    void Update(float seconds);
    /// Sends the changes immediately, instead of a little later with others.
    void TellChanges();
    /// Removes the units for another battle. Virtual players keep their numbers.
    void Clear();

private:
    static std::vector<RoomTable> Introductions(const std::vector<engine::Ref<BattleUnit>>& units);

    IBattleRoom& _room;
    std::vector<engine::Ref<BattleUnit>> _units;
    UnitActorNrMgr _numbers;
    std::set<int> _returning;  // players
    bool _isIntroduced = false;
    float _quietTime = 0;
};
