/*
 * Builds transforms and projections, combines them and inverts them. Vectors are columns to the
 * right of the matrix, so in a * b the matrix b acts first. Both projections bring the near plane
 * to depth -1 and the far one to 1. Oblique reworks a finished projection with the help of
 * Inverse, and ProjectPoint adds the division by w that a perspective needs.
 */
#include "engine/maths/Matrix4.h"

namespace engine {

Matrix4 operator*(const Matrix4& a, const Matrix4& b) {
    return {{a * b.columns[0], a * b.columns[1], a * b.columns[2], a * b.columns[3]}};
}

Matrix4 Matrix4::TRS(const Vector3& position, const Quaternion& rotation, const Vector3& scale) {
    // The first three columns are the axes, scaled before they are rotated. Their w is 0 and that
    // of the position is 1, so the position moves points but not directions.
    return {{Vector4(rotation * Vector3(scale.x, 0, 0), 0), Vector4(rotation * Vector3(0, scale.y, 0), 0),
             Vector4(rotation * Vector3(0, 0, scale.z), 0), Vector4(position, 1)}};
}

Matrix4 Matrix4::Translate(const Vector3& way) {
    Matrix4 matrix;
    matrix.columns[3] = Vector4(way, 1);
    return matrix;
}

Matrix4 Matrix4::Scale(const Vector3& factors) {
    return {{{factors.x, 0, 0, 0}, {0, factors.y, 0, 0}, {0, 0, factors.z, 0}, {0, 0, 0, 1}}};
}

Matrix4 Matrix4::Perspective(float verticalDegrees, float aspect, float near, float far) {
    const float height = 1 / std::tan(verticalDegrees * ToRadians / 2);
    const float depth = near - far;
    // The -1 puts the distance -z into w. With near 1 and far 3 the depth before the division is
    // -2z - 3: z = -1 gives -1 / 1 = -1, and z = -3 gives 3 / 3 = 1.
    return {{{height / aspect, 0, 0, 0},
             {0, height, 0, 0},
             {0, 0, (far + near) / depth, -1},
             {0, 0, 2 * far * near / depth, 0}}};
}

Matrix4 Matrix4::Ortho(float left, float right, float bottom, float top, float near, float far) {
    const float width = right - left;
    const float height = top - bottom;
    const float depth = far - near;
    // w stays 1, so distance doesn't shrink anything. With left 0 and right 10, x = 10 gives 2 - 1
    // = 1.
    return {{{2 / width, 0, 0, 0},
             {0, 2 / height, 0, 0},
             {0, 0, -2 / depth, 0},
             {-(right + left) / width, -(top + bottom) / height, -(far + near) / depth, 1}}};
}

Matrix4 Matrix4::Oblique(const Vector4& nearPlane) const {
    const auto sign = [](float value) { return value > 0 ? 1.0f : value < 0 ? -1.0f : 0.0f; };
    // A corner of the far side of the view, chosen by the signs of the plane's x and y and brought
    // back into the camera's space.
    const Vector4 corner = Inverse() * Vector4(sign(nearPlane.x), sign(nearPlane.y), 1, 1);
    // The scaled plane gives 2 at the corner, where the w row gives 1, so the new depth there is 2
    // - 1 = 1. Points on the plane give 0 - w, which is depth -1 after the division.
    const Vector4 plane = nearPlane * (2 / Vector4::Dot(nearPlane, corner));
    const Vector4 depth = plane - Row(3);
    Matrix4 oblique = *this;
    // Only the third row is replaced, so x, y and w of projected points stay as they were.
    oblique.columns[0].z = depth.x;
    oblique.columns[1].z = depth.y;
    oblique.columns[2].z = depth.z;
    oblique.columns[3].z = depth.w;
    return oblique;
}

Vector3 Matrix4::ProjectPoint(const Vector3& point) const {
    const Vector4 projected = *this * Vector4(point, 1);
    // With a matrix from Perspective, w is 0 for points level with the camera and negative for
    // those behind it, so callers have to sort these out themselves.
    return projected.XYZ() / projected.w;
}

// Uses the determinants of all two-by-two parts of the upper and the lower half.
Matrix4 Matrix4::Inverse() const {
    const auto a = [this](int row, int column) { return At(row, column); };
    // The s values come from rows 0 and 1, the c values from rows 2 and 3. In the determinant
    // their numbers add up to 5, which pairs opposite columns: s0 uses columns 0 and 1, c5 uses 2
    // and 3.
    const float s0 = a(0, 0) * a(1, 1) - a(1, 0) * a(0, 1), s1 = a(0, 0) * a(1, 2) - a(1, 0) * a(0, 2);
    const float s2 = a(0, 0) * a(1, 3) - a(1, 0) * a(0, 3), s3 = a(0, 1) * a(1, 2) - a(1, 1) * a(0, 2);
    const float s4 = a(0, 1) * a(1, 3) - a(1, 1) * a(0, 3), s5 = a(0, 2) * a(1, 3) - a(1, 2) * a(0, 3);
    const float c5 = a(2, 2) * a(3, 3) - a(3, 2) * a(2, 3), c4 = a(2, 1) * a(3, 3) - a(3, 1) * a(2, 3);
    const float c3 = a(2, 1) * a(3, 2) - a(3, 1) * a(2, 2), c2 = a(2, 0) * a(3, 3) - a(3, 0) * a(2, 3);
    const float c1 = a(2, 0) * a(3, 2) - a(3, 0) * a(2, 2), c0 = a(2, 0) * a(3, 1) - a(3, 0) * a(2, 1);
    const float determinant = s0 * c5 - s1 * c4 + s2 * c3 + s3 * c2 - s4 * c1 + s5 * c0;
    // Only an exact 0 counts as having no inverse. A determinant close to 0 goes on and gives very
    // large numbers.
    if (determinant == 0) return {};
    const float d = 1 / determinant;
    // Each inner brace is a column of the result, not a row.
    return {
        {{(a(1, 1) * c5 - a(1, 2) * c4 + a(1, 3) * c3) * d, (-a(1, 0) * c5 + a(1, 2) * c2 - a(1, 3) * c1) * d,
          (a(1, 0) * c4 - a(1, 1) * c2 + a(1, 3) * c0) * d,
          (-a(1, 0) * c3 + a(1, 1) * c1 - a(1, 2) * c0) * d},
         {(-a(0, 1) * c5 + a(0, 2) * c4 - a(0, 3) * c3) * d, (a(0, 0) * c5 - a(0, 2) * c2 + a(0, 3) * c1) * d,
          (-a(0, 0) * c4 + a(0, 1) * c2 - a(0, 3) * c0) * d,
          (a(0, 0) * c3 - a(0, 1) * c1 + a(0, 2) * c0) * d},
         {(a(3, 1) * s5 - a(3, 2) * s4 + a(3, 3) * s3) * d, (-a(3, 0) * s5 + a(3, 2) * s2 - a(3, 3) * s1) * d,
          (a(3, 0) * s4 - a(3, 1) * s2 + a(3, 3) * s0) * d,
          (-a(3, 0) * s3 + a(3, 1) * s1 - a(3, 2) * s0) * d},
         {(-a(2, 1) * s5 + a(2, 2) * s4 - a(2, 3) * s3) * d, (a(2, 0) * s5 - a(2, 2) * s2 + a(2, 3) * s1) * d,
          (-a(2, 0) * s4 + a(2, 1) * s2 - a(2, 3) * s0) * d,
          (a(2, 0) * s3 - a(2, 1) * s1 + a(2, 2) * s0) * d}}};
}

}  // namespace engine
