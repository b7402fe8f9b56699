/*
 * Checks collision messages, rays and sweeps against a running engine. A fixture builds boxes and
 * a sloping mesh, a test moves them and calls Step, and a recording component turns the callbacks
 * of that step into short strings to compare. Taking the strings empties the record, so an
 * expectation covers what happened since the last taking. Rays and sweeps are asked directly,
 * often with no step after a change, because they must see the scene as it is at that moment. A
 * box has edges of length 1 until a size is set, and many expected numbers rest on that.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/threads/Underway.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Name and layer are read during the callback, so a record shows the other side as it was then and
// not after later changes.
struct Feeler : Component {
    std::vector<std::string> felt;
    void OnTriggerEnter(const Contact& other) override { Note("enter", other); }
    void OnTriggerStay(const Contact& other) override { Note("stay", other); }
    void OnTriggerExit(const Contact& other) override { Note("exit", other); }
    void OnContactEnter(const Contact& other) override { Note("contact", other); }
    void Note(const std::string& what, const Contact& other) {
        // The layer follows the name without a gap: "enter b0" is object b on layer 0.
        felt.push_back(what + " " + other.root->Name().Str() + std::to_string(other.layer));
        // This comes after the note and in the middle of the delivery, to test that the other side
        // is still told.
        if (vanishes) Object()->SetActive(false);
    }
    std::vector<std::string> Taken() { return std::exchange(felt, {}); }
    bool vanishes = false;
};

struct PhysicsTest : testing::Test {
    Feeler* AddBox(std::string_view name, const Vector3& position, bool isTrigger) {
        SceneObject* object = SceneObject::Create(name);
        object->SetPosition(position);
        object->Add<BoxCollider>()->isTrigger = isTrigger;
        return object->Add<Feeler>();
    }
    /// A slope between z = -50 and z = 50, which rises by 10.
    SceneObject* AddSlope() {
        SceneObject* land = SceneObject::Create("land");
        std::vector<MeshVertex> corners(4);
        // The height is 5 + z / 10, so the land is 5 high at z = 0 and 7.5 at z = 25. The order of
        // the corners makes the faces look up.
        const Vector3 places[] = {{-50, 0, -50}, {-50, 10, 50}, {50, 10, 50}, {50, 0, -50}};
        for (int i = 0; i < 4; ++i) corners[i].position = places[i];
        land->Add<MeshCollider>()->SetMesh(Make<Mesh>(corners, std::vector<uint32_t>{0, 1, 2, 2, 3, 0}));
        return land;
    }
    // The fixture is built anew for each test, so objects and touches do not carry over.
    Engine engine;
};

void ExpectNear(const Vector3& value, const Vector3& expected, float tolerance = 0.001f) {
    EXPECT_LT(Vector3::Distance(value, expected), tolerance) << value.x << ", " << value.y << ", " << value.z;
}

}  // namespace

TEST_F(PhysicsTest, TriggersEnterStayAndExitInTheFrameOfTheMove) {
    Feeler* a = AddBox("a", {}, true);
    Feeler* b = AddBox("b", {5, 0, 0}, false);
    // The recorder is disabled but must still get its messages.
    a->SetEnabled(false);
    engine.Step(0.1f);
    EXPECT_THAT(a->Taken(), IsEmpty());
    // Two half edges make 1, so the boxes overlap by 0.1 at a distance of 0.9 and are apart at
    // 1.1. The two steps here give "enter" and then "stay".
    b->Object()->SetPosition({0.9f, 0, 0});
    engine.Step(0.1f);
    engine.Step(0.1f);
    b->Object()->SetPosition({1.1f, 0, 0});
    engine.Step(0.1f);
    EXPECT_THAT(a->Taken(), ElementsAre("enter b0", "stay b0", "exit b0"));
    EXPECT_THAT(b->Taken(), ElementsAre("enter a0", "stay a0", "exit a0"));
}

TEST_F(PhysicsTest, BothSidesHearOfATouchAsItWasFound) {
    Feeler* a = AddBox("a", {}, true);
    Feeler* b = AddBox("b", {}, true);
    a->Object()->SetLayer(3);
    // Whichever side is told first, b must hear of a, although a switches itself off when it is
    // told.
    a->vanishes = true;
    engine.Step(0.1f);
    EXPECT_THAT(b->Taken(), ElementsAre("enter a3"));
    a->Object()->SetActive(true);
    engine.Step(0.1f);
    // It was removed without a message, so the touch is new.
    EXPECT_THAT(b->Taken(), ElementsAre("enter a3"));
}

TEST_F(PhysicsTest, SolidsMeetOnceAndAreNotPushed) {
    // Overlapping solids report one contact and no "stay", so the second step adds nothing. The
    // overlap of 0.5 is left as it is.
    Feeler* a = AddBox("a", {}, false);
    AddBox("b", {0.5f, 0, 0}, false);
    engine.Step(0.1f);
    engine.Step(0.1f);
    EXPECT_THAT(a->Taken(), ElementsAre("contact b0"));
    EXPECT_EQ(a->Object()->Position(), Vector3());
}

TEST_F(PhysicsTest, CollidersOfOneObjectAreTouchedEachButNotByEachOther) {
    Feeler* a = AddBox("a", {}, true);
    // The object now has a trigger with edges of 1 and a solid box with edges of 2 around it. They
    // overlap, which must give no message.
    a->Object()->Add<BoxCollider>()->SetSize({2, 2, 2});
    engine.Step(0.1f);
    EXPECT_THAT(a->Taken(), IsEmpty());
    AddBox("b", {}, false);
    for (int i = 0; i < 3; ++i) engine.Step(0.1f);
    // In the first step the trigger gives "enter" and the solid box "contact". In the next two
    // only the trigger goes on, with "stay".
    EXPECT_THAT(a->Taken(), ElementsAre("enter b0", "contact b0", "stay b0", "stay b0"));
}

TEST_F(PhysicsTest, AShapeMayChangeWhileItIsTouched) {
    Feeler* a = AddBox("a", {}, true);
    AddBox("b", {1.5f, 0, 0}, true);
    auto* box = a->Object()->Get<BoxCollider>();
    // The near face of b is at x = 1. Widths 3 and 4 reach to 1.5 and 2, so they touch it, and
    // width 1 reaches only to 0.5.
    for (const float size : {3, 4, 1}) {
        box->SetSize({size, 1, 1});
        engine.Step(0.1f);
    }
    EXPECT_THAT(a->Taken(), ElementsAre("enter b0", "stay b0", "exit b0"));
}

TEST_F(PhysicsTest, SizesAndScalesCountAtOnce) {
    SceneObject* object = SceneObject::Create("capsule");
    auto* capsule = object->Add<CapsuleCollider>();
    // A miss gives -1, which no real distance can be. There is no step between the changes below,
    // so the ray itself must see them.
    const auto distance = [] {
        const auto hit = Physics::Ray({-10, 0, 0}, Vector3::Right, 20);
        return hit ? hit->distance : -1;
    };
    EXPECT_NEAR(distance(), 9.5f, 0.01f);
    capsule->SetRadius(1);
    EXPECT_NEAR(distance(), 9, 0.01f);
    // The scale multiplies the radius: 1 becomes 2, and the ray from x = -10 stops after 8.
    object->SetLocalScale({2, 2, 2});
    EXPECT_NEAR(distance(), 8, 0.01f);
    capsule->SetEnabled(false);
    EXPECT_EQ(distance(), -1);
}

TEST_F(PhysicsTest, RaysPassOverTheirOwnColliderAndOtherLayers) {
    AddBox("self", {}, true);
    Feeler* near = AddBox("near", {0, 0, 5}, true);
    Feeler* far = AddBox("far", {0, 0, 9}, false);
    near->Object()->SetLayer(4);
    // The ray begins inside "self", which it skips, and it does find triggers.
    EXPECT_EQ(Physics::Ray({}, Vector3::Forward, 20)->collider->Object(), near->Object());
    EXPECT_EQ(Physics::Line({}, {0, 0, 20}, ~Layers::Mask(4))->collider->Object(), far->Object());
    // The front of "near" is at 4.5, just out of reach.
    EXPECT_FALSE(Physics::Ray({}, Vector3::Forward, 4));
}

TEST_F(PhysicsTest, LandIsMetByWhatFliesIntoIt) {
    SceneObject* land = AddSlope();
    Feeler* missile = AddBox("missile", {0, 20, 0}, true);
    engine.Step(0.1f);
    EXPECT_THAT(missile->Taken(), IsEmpty());
    // The lower side of the box is now at 4.7, below the land's height of 5 at z = 0.
    missile->Object()->SetPosition({0, 5.2f, 0});
    engine.Step(0.1f);
    EXPECT_THAT(missile->Taken(), ElementsAre("enter land0"));
    const auto heightAbove = [] { return Physics::Ray({0, 50, 25}, -Vector3::Up, 100)->distance; };
    EXPECT_NEAR(heightAbove(), 42.5f, 0.01f);
    EXPECT_FALSE(Physics::Ray({0, -5, 25}, Vector3::Up, 100));  // the ray begins inside
    // The height at z = 25 doubles from 7.5 to 15, so the ray from 50 is 35 long.
    land->SetLocalScale({1, 2, 1});
    EXPECT_NEAR(heightAbove(), 35, 0.01f);
    land->Get<MeshCollider>()->SetMesh(nullptr);
    EXPECT_FALSE(Physics::Ray({0, 50, 25}, -Vector3::Up, 100));
}

TEST_F(PhysicsTest, LandMayGoWhileWorkersPrepareIt) {
    constexpr uint32_t Count = 20000;
    std::vector<MeshVertex> corners(Count);
    std::vector<uint32_t> triangles;
    for (uint32_t i = 0; i < Count; ++i) {
        corners[i].position = {static_cast<float>(i), static_cast<float>(i % 3), static_cast<float>(i % 7)};
        // The remainder keeps the last triangles within the list: the final one is 19999, 0, 1.
        triangles.insert(triangles.end(), {i, (i + 1) % Count, (i + 2) % Count});
    }
    for (int i = 0; i < 20; ++i) {
        const auto mesh = Make<Mesh>(corners, triangles);
        mesh->Simplify();
        mesh->Within(1);  // as if it was drawn
        SceneObject* land = SceneObject::Create("land");
        land->Add<MeshCollider>()->SetMesh(mesh);
        // Some rounds have a frame between the start of the work and the end of the land, the
        // others have none. Both orders must be harmless.
        if (i % 4 == 0) engine.Step(0.1f);
        land->DestroyNow();
    }
    Underway::Wait(30);
    // The step comes after the wait, so that a frame can take in what the workers finished.
    engine.Step(0.1f);
    EXPECT_TRUE(Preparations::AreDone());
}

TEST_F(PhysicsTest, TheSeaMissesNothingHoweverLargeItIs) {
    std::vector<MeshVertex> corners(4);
    const Vector3 places[] = {{-20000, 0, -20000}, {-20000, 0, 20000}, {20000, 0, 20000}, {20000, 0, -20000}};
    for (int i = 0; i < 4; ++i) corners[i].position = places[i];
    SceneObject* sea = SceneObject::Create("sea");
    sea->SetPosition({0, -4, 0});
    sea->Add<MeshCollider>()->SetMesh(Make<Mesh>(corners, std::vector<uint32_t>{0, 1, 2, 2, 3, 0}));
    // A fixed seed, so that a failure can be repeated with the same places.
    Random random(7);
    for (int i = 0; i < 300; ++i) {
        const bool isRound = i % 2 == 0;
        SceneObject* bomb = SceneObject::Create("bomb");
        // A capsule's height is that of its box, 2, so it is turned only around the vertical axis.
        if (isRound)
            bomb->Add<CapsuleCollider>();
        else
            bomb->Add<BoxCollider>()->SetSize({0.4f, 2, 1});
        auto* feeler = bomb->Add<Feeler>();
        const Vector3 place{random.Range(-15000.0f, 15000.0f), 0, random.Range(-15000.0f, 15000.0f)};
        bomb->SetAngles({0, random.Range(0.0f, 360.0f), 0});
        // Half the height is 1, so the lower side is at -3.98, which is 0.02 above the sea, and
        // later at -4.02. Near 15000 neighbouring floats are about 0.001 apart, so the margin is
        // small but can still be told from rounding.
        bomb->SetPosition(place + Vector3{0, -2.98f, 0});
        engine.Step(0.1f);
        EXPECT_THAT(feeler->Taken(), IsEmpty()) << i;
        bomb->SetPosition(place + Vector3{0, -3.02f, 0});
        engine.Step(0.1f);
        EXPECT_THAT(feeler->Taken(), ElementsAre("contact sea0")) << i;
        // Otherwise a later bomb could touch this one and record more than the sea.
        bomb->DestroyNow();
    }
}

TEST_F(PhysicsTest, WhatIsFiredAnewFeelsNothingOfItsLastFlight) {
    struct Refired : Feeler {
        void OnTriggerEnter(const Contact& other) override {
            // The note is taken first, while the touch is current. Then the bullet leaves in the
            // middle of the delivery, although it overlaps b too. It must hear neither of b nor of
            // an exit from a.
            Feeler::OnTriggerEnter(other);
            Object()->SetActive(false);
            Object()->SetPosition({0, 100, 0});
            Object()->SetActive(true);
        }
    };
    AddBox("a", {}, false);
    AddBox("b", {}, false);
    SceneObject* bullet = SceneObject::Create("bullet");
    bullet->Add<BoxCollider>()->isTrigger = true;
    auto* felt = bullet->Add<Refired>();
    engine.Step(0.1f);
    engine.Step(0.1f);
    EXPECT_THAT(felt->Taken(), ElementsAre("enter a0"));
}

TEST_F(PhysicsTest, SweepsFindWhatABodyMeetsFirst) {
    SceneObject* land = AddSlope();
    AddBox("far", {0, 30, 20}, false);
    SceneObject* box = AddBox("near", {0, 30, 10}, true)->Object();
    box->SetAngles({0, 45, 0});
    // Half the diagonal of a box with edges of 1. Turned by 45 degrees, the box points an edge at
    // the sweep, at z = 10 - 0.707.
    const float edge = std::sqrt(0.5f);
    auto hit = Physics::SweepSphere(2, {0, 30, 0}, {0, 30, 20});
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->collider->Object(), box);
    ExpectNear(hit->point, {0, 30, 10 - edge});
    ExpectNear(hit->normal, {0, 0, -1});
    // The centre stops one radius of 2 before the edge, at z = 7.293, and the part is that
    // distance divided by the way of 20, about 0.365.
    EXPECT_NEAR(hit->part, (8 - edge) / 20, 0.0001f);
    // A ball that passes very near to the box does not hit it.
    EXPECT_FALSE(Physics::SweepSphere(2, {2.01f + edge, 30, 0}, {2.01f + edge, 30, 18}));
    EXPECT_TRUE(Physics::SweepSphere(2, {1.99f + edge, 30, 0}, {1.99f + edge, 30, 18}));

    hit = Physics::SweepBox({2, 2, 2}, Quaternion::Euler(0, 45, 0), {0, 30, 0}, {0, 30, 20});
    ASSERT_TRUE(hit);
    // The sizes are whole edges, so the moving box reaches forward by twice 0.707 and the other
    // one back by 0.707. The centre stops at 7.879.
    EXPECT_NEAR(hit->part, (10 - 3 * edge) / 20, 0.0001f);
    EXPECT_FALSE(Physics::SweepBox({2, 2, 2}, {}, {0, 30, 10}, {0, 30, 15})) << "it begins in the box";

    hit = Physics::SweepBox({2, 2, 2}, {}, {3, 20, 0}, {3, 0, 0});
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->collider->Object(), land);
    // The rear edge is at z = 1, where the land is 5.1 high. The centre stops 1 above that, at
    // 6.1, after 13.9 of 20.
    EXPECT_NEAR(hit->part, (20 - 1 - 5.1f) / 20, 0.0001f);  // the rear edge touches first
    ExpectNear(hit->normal, Vector3(0, 10, -1).Normalized());
    EXPECT_FALSE(Physics::SweepBox({2, 2, 2}, {}, {3, 20, 0}, {3, 0, 0}, ~Layers::Mask(0)));
}

TEST_F(PhysicsTest, NoFastShotPassesThroughAtAnyRate) {
    AddSlope();
    for (const int rate : {30, 60}) {
        for (int shot = 0; shot < 40; ++shot) {
            // Together they close 1200 units a second, which is 40 a frame at rate 30 and 20 at
            // rate 60, while the plane is 1 thick. Later shots begin 0.3 farther away, so the
            // meeting falls at different points within a frame.
            const float step = 1 / static_cast<float>(rate);
            // The bullet and its target fly towards each other so fast that they change places between two
            // frames.
            const Vector3 aim{static_cast<float>(shot % 5) * 0.2f, 40, 0};
            Feeler* plane = AddBox("plane", {0, 40, 60 + static_cast<float>(shot) * 0.3f}, false);
            Feeler* bullet = AddBox("bullet", aim, true);
            bullet->Object()->Get<BoxCollider>()->sweeps = true;
            bullet->Object()->Get<BoxCollider>()->SetSize({0.1f, 0.1f, 1});
            // A tenth of a second, in 3 or 6 frames, is enough for the largest distance of 71.7.
            for (int frame = 0; frame < rate / 10; ++frame) {
                engine.Step(step);
                // Leaving before the moves keeps both where the step put them, for the check of
                // positions below.
                if (!bullet->felt.empty()) break;
                bullet->Object()->Move({0, 0, 900 * step});
                plane->Object()->Move({0, 0, -300 * step});
            }
            // Half widths of 0.05 and 0.5 make 0.55, so aims of 0, 0.2 and 0.4 hit, while 0.6 and
            // 0.8 pass by.
            const bool hits = aim.x < 0.55f;
            EXPECT_EQ(bullet->Taken(),
                      hits ? std::vector<std::string>{"enter plane0"} : std::vector<std::string>())
                << shot << " at " << rate;
            // The bullet is set back to where it touched: half its length of 1 and half the
            // plane's make 1.
            if (hits)
                ExpectNear(bullet->Object()->Position(), plane->Object()->Position() + Vector3(aim.x, 0, -1));

            // A bullet that falls steeply must not pass through the land.
            bullet->Object()->SetActive(false);
            // The jump is made while the object is off, so the fall begins as a new flight.
            bullet->Object()->SetPosition({0, 30 + static_cast<float>(shot) * 0.3f, 0});
            bullet->Object()->SetActive(true);
            for (int frame = 0; frame < rate / 10 && bullet->felt.empty(); ++frame) {
                engine.Step(step);
                if (bullet->felt.empty()) bullet->Object()->Move({0, -900 * step, 0});
            }
            EXPECT_THAT(bullet->Taken(), ElementsAre("enter land0"));
            // The rear end at z = 0.5 touches first, where the land is 5.05 high. Half the
            // bullet's height adds 0.05.
            EXPECT_NEAR(bullet->Object()->Position().y, 5.1f, 0.001f);
            bullet->Object()->DestroyNow();
            plane->Object()->DestroyNow();
        }
    }
}
