#pragma once

#include "engine/maths/Quaternion.h"

class AIEntity;

/// How a computer's pilot sees his target, and how he turns his plane. Without a target he sees nothing.
class AIUtilities {
public:
    static float GetHeight(const AIEntity* entity);
    /// The greatest number without a target.
    static float GetSqrDisToTarget(const AIEntity* entity);
    static float GetDisToTarget(const AIEntity* entity);

    /// The target is somewhere ahead.
    static bool IsFaceTarget(const AIEntity* entity);
    /// The target flies away from him.
    static bool isBackOfTarget(const AIEntity* entity);
    /// The target sits on his tail.
    static bool isFrontOfTarget(const AIEntity* entity);
    /// Near enough and straight ahead, for the cannon.
    static bool isInCannonCondition(const AIEntity* entity);
    /// A missile would find it.
    static bool CanSeeTarget(const AIEntity* entity);

    /// His pause between two attacks is over.
    static bool canSearchTime(const AIEntity* entity);
    /// The next missile is ready, and he wants to fire it.
    static bool CanFireMissile(const AIEntity* entity);
    /// The pilot begins a manoeuvre that suits where he is.
    static void ChangeStateByDistance(AIEntity* entity);

    // A frame of turning, in degrees a second. The model banks into the turn.
    static void setRotateDirection_new2(AIEntity* entity, const engine::Quaternion& destQua,
                                        float rotateSpeed);
    /// To the target.
    static void setRotateDirection_new2(AIEntity* entity, float rotateSpeed);
    /// Straight on, with level wings.
    static void FlyStraight(AIEntity* entity);
    /// To where bullets will meet the target.
    static void setRotateDirection_predict(AIEntity* entity, float rotateSpeed);
    /// Where the target will be when bullets get there.
    static engine::Quaternion RotationToPredicted(const AIEntity* entity);
    /// A frame of turning without banking.
    static void Turn(AIEntity* entity, const engine::Quaternion& destQua, float rotateSpeed);
    /// How far the model leans over while the plane turns.
    static float getRotateZ_new(const engine::Quaternion& preQua, const engine::Quaternion& destQua);
};
