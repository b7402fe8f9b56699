/*
 * Holds colours as floats, where 1 is full strength, and as bytes, where 255 is. A Color32 turns
 * into a Color implicitly, while the way back is the explicit To32, which clamps and rounds.
 * Arithmetic runs on all four components, alpha too, and doesn't clamp its results, so values
 * above 1 or below 0 last until To32 cuts them off.
 */
#pragma once

#include <cstdint>

#include "engine/maths/Vector4.h"

namespace engine {

/// A colour with eight bits for each component.
struct Color32 {
    uint8_t r = 255;
    uint8_t g = 255;
    uint8_t b = 255;
    uint8_t a = 255;

    friend constexpr bool operator==(const Color32&, const Color32&) = default;
};

struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    // Only declared here, because Color is still incomplete inside its own body. The definitions
    // follow the struct.
    static const Color White;
    static const Color Black;
    static const Color Clear;

    constexpr Color() = default;
    constexpr Color(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}
    constexpr Color(const Color32& color)
        : r(color.r / 255.0f), g(color.g / 255.0f), b(color.b / 255.0f), a(color.a / 255.0f) {}

    Color32 To32() const {
        // Without the clamp, 1.2 would become 306 and wrap to 50 as a byte. Halves round to the
        // even number, so 0.5 gives 127.5 and then 128.
        const auto byte = [](float value) { return static_cast<uint8_t>(RoundToInt(Clamp01(value) * 255)); };
        return {byte(r), byte(g), byte(b), byte(a)};
    }
    constexpr Vector4 ToVector() const { return {r, g, b, a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    static constexpr Color Lerp(const Color& from, const Color& to, float fraction) {
        return from + (to - from) * Clamp01(fraction);
    }

    friend constexpr Color operator+(const Color& x, const Color& y) {
        return {x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a};
    }
    friend constexpr Color operator-(const Color& x, const Color& y) {
        return {x.r - y.r, x.g - y.g, x.b - y.b, x.a - y.a};
    }
    friend constexpr Color operator*(const Color& x, const Color& y) {
        return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a};
    }
    friend constexpr Color operator*(const Color& x, float factor) {
        return {x.r * factor, x.g * factor, x.b * factor, x.a * factor};
    }
    friend constexpr bool operator==(const Color& x, const Color& y) { return x.ToVector() == y.ToVector(); }
};

inline constexpr Color Color::White{1, 1, 1, 1};
inline constexpr Color Color::Black{0, 0, 0, 1};
inline constexpr Color Color::Clear{0, 0, 0, 0};

}  // namespace engine
