/*
 * Pins down the conventions and edge cases of the engine's maths: the order in which angles turn,
 * how close values must be to count as equal, and what degenerate input gives. The tests share no
 * state. Where vectors or rotations are compared with ==, that comparison is itself tolerant,
 * within limits that one of the tests checks.
 */
#include <gtest/gtest.h>

#include "engine/maths/Bounds.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Ease.h"
#include "engine/maths/Random.h"

using namespace engine;

TEST(Quaternion, AnglesTurnTheStatedWays) {
    // The turn about z comes first, then x, then y. For {90, 90, 0}, x takes Up to Forward and y
    // takes that to Right; in the other order Up would end at Forward.
    const struct {
        Vector3 degrees, from, to;
    } cases[] = {
        {{90, 0, 0}, Vector3::Forward, -Vector3::Up},  // the nose points down
        {{0, 90, 0}, Vector3::Forward, Vector3::Right},
        {{0, 0, 90}, Vector3::Up, -Vector3::Right},       // rolled to the left
        {{90, 90, 0}, Vector3::Up, Vector3::Right},       // x is applied before y
        {{90, 0, 90}, Vector3::Right, Vector3::Forward},  // z is applied before x
    };
    for (const auto& [degrees, from, to] : cases) {
        const Vector3 turned = Quaternion::Euler(degrees) * from;
        EXPECT_TRUE(turned == to) << degrees.x << " " << degrees.y << " " << degrees.z;
    }
}

TEST(Quaternion, ReadsBackItsAngles) {
    // At a pitch of 90 or 270, y and z turn about the same line and can't be told apart. Those two
    // cases have z = 0, so the whole turn is expected back in y.
    const Vector3 cases[] = {{10, 350, 200}, {330, 20, 5}, {0, 0, 0}, {90, 40, 0}, {270, 40, 0}};
    for (const Vector3& degrees : cases) {
        const Vector3 read = Quaternion::Euler(degrees).EulerAngles();
        EXPECT_NEAR(DeltaAngle(read.x, degrees.x), 0, 0.001f);
        EXPECT_NEAR(DeltaAngle(read.y, degrees.y), 0, 0.001f);
        EXPECT_NEAR(DeltaAngle(read.z, degrees.z), 0, 0.001f);
        for (const float angle : {read.x, read.y, read.z}) EXPECT_TRUE(angle >= 0 && angle < 360) << angle;
    }
}

TEST(Quaternion, AnglesReadNearTheVerticalGiveTheSameRotation) {
    // This close to the vertical the single angles may come back different, so the rotations are
    // compared. At exactly 90 only y - z counts, here 70 - 200 = -130.
    for (const float pitch : {89.7f, 89.9f, 89.99f, 90.0f, 270.1f}) {
        const Quaternion rotation = Quaternion::Euler(pitch, 70, 200);
        const Quaternion read = Quaternion::Euler(rotation.EulerAngles());
        EXPECT_NEAR(Quaternion::Angle(rotation, read), 0, 0.01f) << pitch;
    }
}

TEST(Quaternion, TurnsByTheSmallestAngles) {
    // The cosine of half this angle rounds to 1 in a float, so an angle taken from it alone would
    // be 0.
    const Quaternion turn = Quaternion::AngleAxis(0.001f, Vector3::Up);
    EXPECT_NEAR(Quaternion::Angle({}, turn), 0.001f, 1e-6f);
    const Vector3 nearlyBack = Vector3(0.003f, 0, -1).Normalized();
    EXPECT_TRUE(Quaternion::FromTo(Vector3::Forward, nearlyBack) * Vector3::Forward == nearlyBack);
}

TEST(Quaternion, LookRotationIsAlwaysDefined) {
    EXPECT_EQ(Quaternion::LookRotation({}), Quaternion::Identity);
    for (const Vector3 way : {Vector3::Up, -Vector3::Up, -Vector3::Forward, Vector3(1, 2, -3).Normalized()})
        EXPECT_TRUE(Quaternion::LookRotation(way) * Vector3::Forward == way);
    const Quaternion half = Quaternion::RotateTowards({}, Quaternion::Euler(0, 90, 0), 30);
    EXPECT_NEAR(half.EulerAngles().y, 30, 0.01f);
}

TEST(Matrix4, InverseUndoesAndProjectionCoversTheDepth) {
    const Matrix4 matrix = Matrix4::TRS({1, 2, 3}, Quaternion::Euler(20, 30, 40), {2, 3, 4});
    EXPECT_TRUE(matrix.Inverse().Point(matrix.Point({5, 6, 7})) == Vector3(5, 6, 7));
    const Matrix4 view = Matrix4::Perspective(60, 1.5f, 1, 100);
    EXPECT_NEAR(view.ProjectPoint({0, 0, -1}).z, -1, 1e-4f);
    EXPECT_NEAR(view.ProjectPoint({0, 0, -100}).z, 1, 1e-4f);
    // A mirror's near plane is slanted, here y = z + 5.
    const Matrix4 oblique = view.Oblique({0, 1, -1, -5});
    // Both points lie on the slanted plane, as 1 + 4 - 5 = 0 for the first, so both must get the
    // near depth of -1.
    EXPECT_NEAR(oblique.ProjectPoint({3, 1, -4}).z, -1, 1e-4f);
    EXPECT_NEAR(oblique.ProjectPoint({-2, -5, -10}).z, -1, 1e-4f);
}

TEST(Maths, SmoothDampFollowsWithoutPassing) {
    float velocity = 0;
    EXPECT_NEAR(SmoothDamp(0, 10, velocity, 0.2f, 0.1f), 2.6335f, 0.001f);
    EXPECT_NEAR(velocity, 36.8324f, 0.001f);
    float at = 0;
    // The velocity of about 36.8 is carried over on purpose of the check: at that speed one step
    // would cover 1.84, well past the target of 1.
    for (int step = 0; step < 22; ++step) {
        const float next = SmoothDamp(at, 1, velocity, 0.1f, 0.05f);
        EXPECT_TRUE(next >= at && next <= 1) << step;
        at = next;
    }
    velocity = 100;
    EXPECT_EQ(SmoothDamp(0, 1, velocity, 0.5f, 0.1f), 1);
    EXPECT_EQ(velocity, 0);
    velocity = 0;
    EXPECT_LT(SmoothDampAngle(10, 350, velocity, 0.2f, 0.1f), 10);  // takes the shorter way
}

TEST(Maths, SmoothDampTreatsBothDirectionsAlike) {
    // Start and target coincide, so only the sign of the velocity tells the two calls apart.
    float up = 5, down = -5;
    EXPECT_EQ(SmoothDamp(0, 0, up, 0.3f, 0.03f), -SmoothDamp(0, 0, down, 0.3f, 0.03f));
    EXPECT_EQ(up, -down);
}

TEST(Maths, EqualityHasItsLimits) {
    EXPECT_TRUE(Vector3(0.9e-5f, 0, 0) == Vector3::Zero);
    EXPECT_FALSE(Vector3(1.1e-5f, 0, 0) == Vector3::Zero);
    EXPECT_TRUE(Approximately(1000, 1000.0005f));
    EXPECT_FALSE(Approximately(1000, 1000.002f));
    EXPECT_TRUE(Approximately(0, 0));
    EXPECT_FALSE(Approximately(0, 1e-20f));
    // A full extra turn flips the sign of all four components, yet it is the same rotation and
    // must compare equal.
    const Quaternion turn = Quaternion::Euler(10, 20, 30), back = Quaternion::Euler(10, 380, 30);
    EXPECT_TRUE(turn == back);
    EXPECT_FALSE(turn == Quaternion::Euler(10, 20.1f, 30));
}

TEST(Bounds, ContainsItsOwnCorners) {
    const Bounds box{{0.1f, -7.3f, 3.3f}, {0.3f, 0.7f, 2.9f}};
    EXPECT_TRUE(box.Contains(box.Min()) && box.Contains(box.Max()));
    EXPECT_FALSE(box.Contains(box.Max() + Vector3(0, 0, 0.01f)));
}

TEST(Maths, AnglesAndRanges) {
    EXPECT_FLOAT_EQ(DeltaAngle(350, 10), 20);
    EXPECT_FLOAT_EQ(DeltaAngle(10, 350), -20);
    // Negative input wraps upwards into the range, where a plain remainder would give -1.
    EXPECT_FLOAT_EQ(Repeat(-1, 4), 3);
    EXPECT_FLOAT_EQ(PingPong(5, 4), 3);
    EXPECT_EQ(Vector3(1e-6f, 0, 0).Normalized(), Vector3());
    EXPECT_EQ(Vector3::Angle({}, Vector3::Up), 0);
    EXPECT_FLOAT_EQ(Vector3::Angle(Vector3::Right, Vector3::Up), 90);
    EXPECT_EQ(Random(1).Range(5, 5), 5);
    EXPECT_TRUE(Random(14784396).Chance(1));  // begins with nearly the largest number
}

TEST(Curve, IsSmoothBetweenItsKeysAndHeldOutside) {
    Curve curve;
    EXPECT_EQ(curve.Evaluate(0.5f), 0);
    curve.AddKey({1, 1, 0, 0});
    // The earlier key is added second and must be sorted to index 0. With flat tangents the value
    // at 0.25 is 3 * 0.0625 - 2 * 0.015625 = 0.15625.
    EXPECT_EQ(curve.AddKey({0, 0, 0, 0}), 0);
    EXPECT_FLOAT_EQ(curve.Evaluate(0.25f), 0.15625f);
    EXPECT_EQ(curve.Evaluate(-1), 0);
    EXPECT_EQ(curve.Evaluate(2), 1);
    EXPECT_FLOAT_EQ(Curve::Linear(0, 0, 2, 4).Evaluate(0.5f), 1);
}

TEST(Ease, BeginsAtZeroAndEndsAtOne) {
    // The loop takes InOutBounce for the last value, so an ease added after it would go untested.
    for (int i = 0; i <= static_cast<int>(Ease::InOutBounce); ++i) {
        EXPECT_NEAR(Evaluate(static_cast<Ease>(i), 0), 0, 0.001f) << i;
        EXPECT_NEAR(Evaluate(static_cast<Ease>(i), 1), 1, 0.001f) << i;
    }
    EXPECT_FLOAT_EQ(Evaluate(Ease::OutQuad, 0.5f), 0.75f);
}
