#pragma once

#include "engine/maths/Quaternion.h"

class AIEntity;

/// What computer pilots know of their target, and how they turn their planes. Without a target all questions
/// about it are answered with no.
class AIUtilities {
public:
    static float GetHeight(const AIEntity* entity);
    /// The squared distance; the greatest possible number without a target.
    static float GetSqrDisToTarget(const AIEntity* entity);
    static float GetDisToTarget(const AIEntity* entity);

    /// Whether the target is somewhere ahead.
    static bool IsFaceTarget(const AIEntity* entity);
    /// Whether the target flies away from the pilot.
    static bool isBackOfTarget(const AIEntity* entity);
    /// Whether the target is behind the pilot and follows him.
    static bool isFrontOfTarget(const AIEntity* entity);
    /// Whether the target is near enough and straight ahead, for the cannon.
    static bool isInCannonCondition(const AIEntity* entity);
    /// Whether a missile would find the target.
    static bool CanSeeTarget(const AIEntity* entity);

    /// Whether the pause between two attacks is over.
    static bool canSearchTime(const AIEntity* entity);
    /// Whether the next missile is ready, and the pilot chooses to fire it.
    static bool CanFireMissile(const AIEntity* entity);
    /// Begins a manoeuvre that suits where the pilot is.
    static void ChangeStateByDistance(AIEntity* entity);

    // These turn the plane for a frame, by so many degrees a second. The model banks into the turn.
    static void setRotateDirection_new2(AIEntity* entity, const engine::Quaternion& destQua,
                                        float rotateSpeed);
    /// Turns towards the target.
    static void setRotateDirection_new2(AIEntity* entity, float rotateSpeed);
    /// Flies straight on, with level wings.
    static void FlyStraight(AIEntity* entity);
    /// Turns to where bullets will meet the target.
    static void setRotateDirection_predict(AIEntity* entity, float rotateSpeed);
    /// The direction to where the target will be when bullets get there.
    static engine::Quaternion RotationToPredicted(const AIEntity* entity);
    /// Turns the plane for a frame, without banking.
    static void Turn(AIEntity* entity, const engine::Quaternion& destQua, float rotateSpeed);
    /// How far the model banks while the plane turns.
    static float getRotateZ_new(const engine::Quaternion& preQua, const engine::Quaternion& destQua);
};
