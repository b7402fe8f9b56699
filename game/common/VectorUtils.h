/*
 * Tells vectors and rotations with broken components from usable numbers, and gives scripts named
 * constants for directions and colors. The IsValid overloads unpack their type and share one
 * private test, so a further type needs only another overload. The constants are constexpr and
 * nothing here keeps any state.
 */
#pragma once

#include "engine/maths/Color.h"
#include "engine/maths/Quaternion.h"
#include "engine/maths/Vector4.h"

class VectorUtils {
public:
    /// Whether every component is a finite number.
    static bool IsValid(const engine::Vector2& v) { return AreFinite(v.x, v.y); }
    static bool IsValid(const engine::Vector3& v) { return AreFinite(v.x, v.y, v.z); }
    static bool IsValid(const engine::Vector4& v) { return AreFinite(v.x, v.y, v.z, v.w); }
    // Tests for finite numbers, not for unit length: (0, 0, 0, 0) passes although it describes no
    // rotation.
    static bool IsValid(const engine::Quaternion& q) { return AreFinite(q.x, q.y, q.z, q.w); }

private:
    template <class... Floats>
    static bool AreFinite(Floats... components) {
        // The fold stops at the first component that is NaN or infinite, so (1, NaN, 2) gives
        // false.
        return (std::isfinite(components) && ...);
    }
};

/// For scripts, like the next two; the game says Vector2::One.
struct Vector2Extension {
    static constexpr engine::Vector2 zero{0, 0};
    static constexpr engine::Vector2 one{1, 1};
};

struct Vector3Extension {
    static constexpr engine::Vector3 zero{0, 0, 0};
    static constexpr engine::Vector3 one{1, 1, 1};
    // The axes follow from these: forward is +Z, up is +Y and right is +X.
    static constexpr engine::Vector3 forward{0, 0, 1};
    static constexpr engine::Vector3 back{0, 0, -1};
    static constexpr engine::Vector3 up{0, 1, 0};
    static constexpr engine::Vector3 down{0, -1, 0};
    static constexpr engine::Vector3 left{-1, 0, 0};
    static constexpr engine::Vector3 right{1, 0, 0};
};

struct ColorExtension {
    static constexpr engine::Color red{1, 0, 0, 1};
    static constexpr engine::Color green{0, 1, 0, 1};
    static constexpr engine::Color blue{0, 0, 1, 1};
    static constexpr engine::Color white{1, 1, 1, 1};
    static constexpr engine::Color black{0, 0, 0, 1};
    // About (1, 0.922, 0.016, 1), so it doesn't equal a color made of full red and green. The f
    // matters: 235 / 255 in integers would be 0.
    static constexpr engine::Color yellow{1, 235 / 255.0f, 4 / 255.0f, 1};
    static constexpr engine::Color cyan{0, 1, 1, 1};
    static constexpr engine::Color magenta{1, 0, 1, 1};
    static constexpr engine::Color gray{0.5f, 0.5f, 0.5f, 1};
    static constexpr engine::Color grey = gray;
    // Differs from black in the alpha alone.
    static constexpr engine::Color clear{0, 0, 0, 0};
};
