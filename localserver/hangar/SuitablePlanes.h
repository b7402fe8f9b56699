#pragma once

#include "game/common/Dictionaries.h"
#include "game/config/PlaneEtcInfo.h"
#include "localserver/player/Player.h"

/// Chooses planes for which a player can use rewards.
class SuitablePlanes {
public:
    explicit SuitablePlanes(const Player& player) : _player(player) {}

    /// Draws a plane for blueprints: one of the best that the player has, or the next that he can buy.
    /// Without a category it can be any.
    const PlaneEtcInfo& Draw(PlaneCategory category = PlaneCategory::None) const;
    /// The number of blueprints for the plane's next level, but no more than the player can keep.
    int BlueprintsForLevel(const PlaneEtcInfo& plane) const;
    /// How many more blueprints the plane can use.
    int RoomFor(const PlaneEtcInfo& plane) const;
    /// Notes blueprints that the player will get, so that other planes become more likely.
    void Expect(const PlaneEtcInfo& plane, int blueprints) { _expected[plane.ID] += blueprints; }
    /// Draws a plane that only the store offers, if possible one that the player lacks. None for beginners.
    const PlaneEtcInfo* DrawOffer() const;

private:
    const Player& _player;
    StringIntDictionary _expected;
};
