#pragma once

#include "game/battle/units/UnitActorNrMgr.h"
#include "localserver/rooms/BattleUnit.h"
#include "localserver/rooms/IBattleRoom.h"

/// All units of a battle. The devices hear of every change.
class BattleUnits {
public:
    explicit BattleUnits(IBattleRoom& room) : _room(room) {}

    /// For one that no player drives.
    int NextActorNr() { return _numbers.GetActorNr(); }
    /// The devices hear of them at once when they already know the others.
    void Add(const std::vector<engine::Ref<BattleUnit>>& units);
    const std::vector<engine::Ref<BattleUnit>>& All() const { return _units; }
    /// None when there is none of this number.
    BattleUnit* Find(int actorNr) const;

    /// Where those of one side are, as far as one knows.
    std::vector<engine::Vector3> PlacesOf(Camp camp) const;

    /// To all players, or to one who has come later.
    void Introduce();
    void IntroduceTo(int actorNr) const;
    void Update(float seconds);
    /// At once, and not a little later with others.
    void TellChanges();
    /// For another battle. Virtual players keep their numbers.
    void Clear();

private:
    static std::vector<RoomTable> Introductions(const std::vector<engine::Ref<BattleUnit>>& units);

    IBattleRoom& _room;
    std::vector<engine::Ref<BattleUnit>> _units;
    UnitActorNrMgr _numbers;
    bool _isIntroduced = false;
    float _quietTime = 0;
};
