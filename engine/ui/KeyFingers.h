#pragma once

#include "engine/input/InputEvent.h"
#include "engine/ui/Rectangle.h"

namespace engine {

/// While the key is held, a finger touches the middle of the element. When `stroke` is set, it moves that far
/// before it is lifted, in units of the canvas.
struct KeyFinger {
    Text key;
    Ref<Rectangle> element;
    Vector2 stroke;
};

/// Replaces the other fingers of players who have a keyboard and a mouse. Hidden elements are not touched.
class KeyFingers : public Component {
public:
    std::vector<KeyFinger> fingers;

    void Update() override;
    void OnDisabled() override;

private:
    void Follow(size_t index);
    void Send(InputKind kind, size_t index);

    std::vector<float> _seconds;  // seconds since each finger came down; negative while it is up
};

}  // namespace engine
