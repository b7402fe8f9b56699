#pragma once

#include "game/battle/net/PlayerGameData.h"
#include "game/ui/binding/ItemContext.h"
#include "game/ui/binding/Property.h"

/// A place for one player before the battle: who he is, and what he flies.
class UGUIVersusItem : public UIBinding::ItemContext {
public:
    UIBinding::BoolProperty IsFriend;
    UIBinding::BoolProperty IsMyself;
    UIBinding::Property<engine::Text> Avatar;
    UIBinding::Property<engine::Text> Alias;
    UIBinding::IntProperty Medal;
    UIBinding::Property<engine::Text> Plane;
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> Cannon;
    UIBinding::Property<engine::Text> CannonName;
    UIBinding::Property<engine::Text> Missile;
    UIBinding::Property<engine::Text> MissileName;
    UIBinding::BoolProperty Readying;  // he has agreed to start
    /// Whether the place is empty, perhaps because its player has left before the rematch.
    UIBinding::BoolProperty RematchMemLeave;
    /// Whether a player is shown. One who left before a rematch still is.
    UIBinding::BoolProperty Visible;

    /// Shows a player. None empties the place, but who was there can still be asked.
    void Setup(PlayerGameData* player, bool isFriend, bool isRematch);
    /// The player's number in the room; 0 for an empty place.
    int ActorNr() const { return _playerGameData ? _playerGameData->ActorNr : 0; }

private:
    void Describe(const PlayerGameData& player);

    engine::Ref<PlayerGameData> _playerGameData;
};
