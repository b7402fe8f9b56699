#pragma once

#include <algorithm>

#include "engine/maths/Quaternion.h"
#include "engine/maths/Vector4.h"

namespace engine {

/// Column by column, as graphics cards take it. Cameras look along -z, depth goes from -1 to 1.
struct Matrix4 {
    Vector4 columns[4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}};

    static const Matrix4 Identity;

    static Matrix4 TRS(const Vector3& position, const Quaternion& rotation, const Vector3& scale);
    static Matrix4 Translate(const Vector3& way);
    static Matrix4 Scale(const Vector3& factors);
    static Matrix4 Perspective(float verticalDegrees, float aspect, float near, float far);
    static Matrix4 Ortho(float left, float right, float bottom, float top, float near, float far);

    /// The same projection with another near plane, given in the camera's space.
    Matrix4 Oblique(const Vector4& nearPlane) const;

    const float* Data() const { return &columns[0].x; }
    float At(int row, int column) const { return Data()[column * 4 + row]; }
    Vector4 Row(int row) const { return {At(row, 0), At(row, 1), At(row, 2), At(row, 3)}; }

    Vector3 Position() const { return columns[3].XYZ(); }
    /// The scale along the axis that the matrix lengthens most.
    float LargestScale() const {
        return std::sqrt(std::max({columns[0].XYZ().SquaredLength(), columns[1].XYZ().SquaredLength(),
                                   columns[2].XYZ().SquaredLength()}));
    }
    /// Where the matrix brings a point or a direction. For matrices that only move, turn and scale.
    constexpr Vector3 Point(const Vector3& point) const { return (*this * Vector4(point, 1)).XYZ(); }
    constexpr Vector3 Direction(const Vector3& direction) const {
        return (*this * Vector4(direction, 0)).XYZ();
    }
    /// Where a projection brings a point: it also divides by the distance.
    Vector3 ProjectPoint(const Vector3& point) const;
    /// The identity when the matrix has no inverse.
    Matrix4 Inverse() const;

    friend Matrix4 operator*(const Matrix4& a, const Matrix4& b);
    friend constexpr Vector4 operator*(const Matrix4& m, const Vector4& v) {
        return m.columns[0] * v.x + m.columns[1] * v.y + m.columns[2] * v.z + m.columns[3] * v.w;
    }
};

inline constexpr Matrix4 Matrix4::Identity{};

}  // namespace engine
