/*
 * Runs the longer two-dimensional operations through their Vector3 versions, so that both share
 * one formula. Vectors convert implicitly on the way in, and XY() takes the result back.
 */
#include "engine/maths/Vector2.h"

#include "engine/maths/Vector3.h"

namespace engine {

Vector2 Vector2::MoveTowards(const Vector2& from, const Vector2& to, float most) {
    return Vector3::MoveTowards(from, to, most).XY();
}

float Vector2::Angle(const Vector2& from, const Vector2& to) { return Vector3::Angle(from, to); }

Vector2 Vector2::SmoothDamp(const Vector2& from, const Vector2& to, Vector2& velocity, float time,
                            float step) {
    // Vector3::SmoothDamp updates a Vector3, so the velocity goes through a copy and must be
    // written back for the caller's next step.
    Vector3 speed = velocity;
    const Vector3 result = Vector3::SmoothDamp(from, to, speed, time, step);
    velocity = speed.XY();
    return result.XY();
}

}  // namespace engine
