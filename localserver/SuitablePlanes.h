#pragma once

#include "game/config/PlaneEtcInfo.h"
#include "localserver/Player.h"

/// Which planes a player is glad to get something for.
class SuitablePlanes {
public:
    explicit SuitablePlanes(const Player& player) : _player(player) {}

    /// For blueprints: one of the best that he flies, or the next that he can buy. Of any category when none
    /// is given.
    const PlaneEtcInfo& Draw(PlaneCategory category = PlaneCategory::None) const;
    /// As many blueprints as its next level takes.
    int BlueprintsForLevel(const PlaneEtcInfo& plane) const;
    /// To own: one that only the store has otherwise, and that he lacks if there is any. None for a beginner.
    const PlaneEtcInfo* DrawOffer() const;

private:
    int LevelOf(const PlaneEtcInfo& plane) const { return _player.Number("PlaneLevel", plane.ID, 1); }
    /// Further blueprints would help it.
    bool CanGrow(const PlaneEtcInfo& plane) const;

    const Player& _player;
};
