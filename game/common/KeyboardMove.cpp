/*
 * Turns held keys into steps that are scaled by the frame's duration, so the speed does not depend
 * on the frame rate: at 200 units a second, a frame of 0.02 seconds moves 4 units.
 */
#include "game/common/KeyboardMove.h"

#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

using namespace engine;

namespace {
/// 1 or -1 for the key that is held, 0 for none or both.
float Direction(std::string_view forth, std::string_view back) {
    return static_cast<float>(Input::IsKeyDown(forth)) - static_cast<float>(Input::IsKeyDown(back));
}
}  // namespace

void KeyboardMove::Update() {
    const float way = Speed * Time::Delta(), angle = RotateSpeed * Time::Delta();
    Object()->Move({Direction("D", "A") * way, 0, Direction("W", "S") * way});
    Object()->Rotate({Direction("Down", "Up") * angle, 0, 0});
    // Turning sideways goes around the world's axis; around the object's own, it would tilt the
    // horizon once the object looks up or down.
    Object()->Rotate({0, Direction("Right", "Left") * angle, 0}, Space::World);
}
