/*
 * Lets the mouse steer while its right button is down and the hit test finds nothing at this
 * element's middle. The test runs only while the button is held.
 */
#include "engine/ui/MouseStick.h"

#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/HitTester.h"

namespace engine {

void MouseStick::Update() {
    const auto isFree = [this] {
        const Canvas* canvas = Object()->GetInParents<Canvas>()->Root();
        return !HitTester::Find(canvas->MiddleOf(Rectangle::Of(*this)));
    };
    Input::LetMouseSteer(Input::IsKeyDown(InputEvent::RightButton) && isFree());
}

void MouseStick::OnDisabled() { Input::LetMouseSteer(false); }

}  // namespace engine
