#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

class PlayerPlaneAction;
class ShipTargetRect;

/// The crew of the player's carrier. In battles on this device they let him land, once in each battle: they
/// repair his plane, and the catapult sends him off again.
class DeckCrew : public engine::Component {
public:
    engine::Ref<engine::SceneObject> deck;      // has the AirportTrigger
    engine::Ref<engine::SceneObject> catapult;  // where planes start, towards its front

    void OnCreated() override;
    void Start() override;

private:
    /// Shows the player the way when his plane needs it, until somebody has landed. Only then there is a deck
    /// to land on: all others may fly low over the ship.
    engine::Routine Invite();
    ShipTargetRect* MakeMark();
    bool ShouldLand(const PlayerPlaneAction& plane) const;

    void OnLanded() { StartRoutine(Serve()); }
    engine::Routine Serve();
    void Prepare(PlayerPlaneAction* plane) const;
    /// Moves the plane by a frame; `done` is the share of the way that lies behind it.
    static void Launch(const PlayerPlaneAction* plane, float done);
};
