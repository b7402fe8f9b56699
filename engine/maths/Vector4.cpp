/*
 * Scales a Vector4 to length 1, or gives zero below 0.00001.
 */
#include "engine/maths/Vector4.h"

namespace engine {

Vector4 Vector4::Normalized() const {
    const float length = Length();
    return length < 0.00001f ? Vector4() : *this / length;
}

}  // namespace engine
