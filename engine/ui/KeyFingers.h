#pragma once

#include "engine/input/InputEvent.h"
#include "engine/ui/Rectangle.h"

namespace engine {

/// While the key is held, a finger lies on the middle of the element. With a stroke it goes that far from
/// there, in units of the canvas, before it is lifted.
struct KeyFinger {
    Text key;
    Ref<Rectangle> element;
    Vector2 stroke;
};

/// Stands in for the other fingers of players who have a keyboard and only one mouse. Elements that are not
/// shown are not touched.
class KeyFingers : public Component {
public:
    std::vector<KeyFinger> fingers;

    void Update() override;
    void OnDisabled() override;

private:
    void Follow(size_t index);
    void Send(InputKind kind, size_t index);

    std::vector<float> _seconds;  // since each finger came down; negative while it is up
};

}  // namespace engine
