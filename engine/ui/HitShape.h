#pragma once

#include <vector>

#include "engine/maths/Vector2.h"
#include "engine/scene/Component.h"

namespace engine {

/// A polygon in which an element can be touched, where its rectangle would be too large.
class HitShape : public Component {
public:
    std::vector<Vector2> points;  // in the object's own units

    bool Contains(const Vector2& worldPoint) const;
};

}  // namespace engine
