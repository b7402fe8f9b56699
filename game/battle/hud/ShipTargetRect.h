#pragma once

#include "game/battle/hud/ArrowBehaviour.h"

/// Shows the player where a ship is: a sign over it, or an arrow while it is out of sight.
class ShipTargetRect : public engine::Component {
public:
    engine::Ref<engine::SceneObject> Sign;
    engine::Ref<ArrowBehaviour> Arrow;

    void InitTarget(engine::SceneObject* ship) { _ship = ship; }
    void SetVisiable(bool visiable) { Object()->SetActive(visiable); }

    void LateUpdate() override;

private:
    engine::Ref<engine::SceneObject> _ship;
};
