#pragma once

#include "engine/ui/Image.h"

class UnitManager;

/// An arrow on a ring round the middle of the HUD. It points at something that may be out of sight, and is
/// larger when that is near.
class ArrowBehaviour : public engine::Component {
public:
    engine::Ref<engine::Image> ArrowSprite;
    engine::Ref<engine::SceneObject> IconBox;  // stays upright; an arrow can do without
    // Half the width and height of an oval ring, which leaves room for what stands above and below. Without
    // one the arrow keeps its distance from the middle.
    engine::Vector2 Oval;

    void OnFilled() override { ArrowSprite = Object()->GetInChildren<engine::Image>(true); }

    bool IsVisible() const { return ArrowSprite->Object()->IsActive(); }
    void SetVisible(bool visible) { ArrowSprite->Object()->SetActive(visible); }
    /// Points from one thing at another.
    void Point(engine::SceneObject* from, engine::SceneObject* at);
    /// Points from the player's plane at a missile.
    void SetMissileArrow(const UnitManager& player, engine::SceneObject* missile);
    /// Shows the arrow and turns it, in each frame. It is hidden, and the answer is false, when one of the
    /// two objects is gone.
    bool OnUpdate();

private:
    /// In degrees from the top of the screen, to the left.
    float DirectionOnScreen() const;
    void KeepToOval();

    engine::Ref<engine::SceneObject> _src;
    engine::Ref<engine::SceneObject> _target;
    float _lastRotateZAngle = 0;
};
