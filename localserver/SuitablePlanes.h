#pragma once

#include "game/common/Dictionaries.h"
#include "game/config/PlaneEtcInfo.h"
#include "localserver/Player.h"

/// Which planes a player is glad to get something for.
class SuitablePlanes {
public:
    explicit SuitablePlanes(const Player& player) : _player(player) {}

    /// For blueprints: one of the best that he flies, or the next that he can buy. Of any category when none
    /// is given.
    const PlaneEtcInfo& Draw(PlaneCategory category = PlaneCategory::None) const;
    /// As many blueprints as its next level takes, but not more than he can keep.
    int BlueprintsForLevel(const PlaneEtcInfo& plane) const;
    /// He will get so many: others are wanted more from now on.
    void Expect(const PlaneEtcInfo& plane, int blueprints) { _expected[plane.ID] += blueprints; }
    /// To own: one that only the store has otherwise, and that he lacks if there is any. None for a beginner.
    const PlaneEtcInfo* DrawOffer() const;

private:
    int LevelOf(const PlaneEtcInfo& plane) const { return _player.Number("PlaneLevel", plane.ID, 1); }
    /// So many blueprints would still help it.
    int RoomFor(const PlaneEtcInfo& plane) const;

    const Player& _player;
    StringIntDictionary _expected;
};
