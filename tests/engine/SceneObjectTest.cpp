/*
 * Checks scene objects on their own: lookup by path and type, parenting, poses and sizes, and the
 * clocks that Step advances. The shared fixture is used under an alias, which gives these tests
 * their own suite name.
 */
#include "tests/engine/SceneFixture.h"

using namespace engine;

using SceneObjectTest = SceneTest;

TEST_F(SceneObjectTest, FindsActiveObjectsAndComponents) {
    SceneObject* page = SceneObject::Create("Page");
    SceneObject* button = SceneObject::Create("Ok", SceneObject::Create("Buttons", page));
    Witness* witness = button->Add<Witness>();
    // A disabled component is still found; an inactive ancestor is what hides it. The flag true
    // lifts that for objects, and GetInParents starts at the object itself.
    witness->SetEnabled(false);
    EXPECT_EQ(Scenes::Find<Witness>(), witness);
    EXPECT_EQ(Scenes::FindObject("Page/Buttons/Ok"), button);
    EXPECT_EQ(page->Find("Buttons/Ok"), button);
    page->SetActive(false);
    EXPECT_EQ(Scenes::Find<Witness>(), nullptr);
    EXPECT_EQ(Scenes::FindObject("Ok"), nullptr);
    EXPECT_EQ(Scenes::FindObject("Ok", true), button);
    EXPECT_EQ(button->GetInParents<Witness>(), witness);
}

// The search must not give up at the first "Root" whose "Page" is inactive, but go on to the
// second.
TEST_F(SceneObjectTest, AnActiveTwinOfAnInactivePathIsFound) {
    SceneObject::Create("Page", SceneObject::Create("Root"))->SetActive(false);
    SceneObject* page = SceneObject::Create("Page", SceneObject::Create("Root"));
    EXPECT_EQ(Scenes::FindObject("Root/Page"), page);
    EXPECT_EQ(Scenes::FindObject("Page/Root"), nullptr);
}

TEST_F(SceneObjectTest, AChildOfSomethingShrunkToNothingKeepsASize) {
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* child = SceneObject::Create("child");
    parent->SetLocalScale({0, 1, 1});
    // Reparenting keeps the world scale, which here would need a local x of 1 / 0. The child must
    // come out with size one once its parent has its size back.
    child->SetParent(parent);
    parent->SetLocalScale(Vector3::One);
    EXPECT_EQ(child->Scale(), Vector3::One);
}

TEST_F(SceneObjectTest, ADestroyedOneIsNoParent) {
    const Ref<SceneObject> gone = SceneObject::Create("gone");
    const Ref<SceneObject> child = SceneObject::Create("child");
    gone->DestroyNow();
    // Last gives the pointer even after destruction, when the reference itself reads as none. The
    // refused SetParent leaves the child where it was, so it can still be found.
    EXPECT_THROW(SceneObject::Create("lost", gone.Last()), Error);
    EXPECT_THROW(child->SetParent(gone.Last()), Error);
    EXPECT_EQ(Scenes::FindObject("child"), child);
    EXPECT_FALSE(gone->IsActive());
}

TEST_F(SceneObjectTest, PosesFollowTheTree) {
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* child = SceneObject::Create("child", parent);
    parent->SetPosition({10, 0, 0});
    // A quarter turn about y points local z along world x: 10 + 5 = 15. Move follows the parent's
    // own axes, so 1 along z makes that 16, and detaching keeps the world pose.
    parent->SetAngles({0, 90, 0});
    child->SetLocalPosition({0, 0, 5});
    EXPECT_EQ(child->Position(), Vector3(15, 0, 0));
    parent->Move({0, 0, 1});
    child->SetParent(nullptr);
    EXPECT_EQ(child->Position(), Vector3(16, 0, 0));
    EXPECT_NEAR(child->Angles().y, 90, 0.01f);
}

TEST_F(SceneObjectTest, TurningInEveryFrameKeepsSizes) {
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* child = SceneObject::Create("child", parent);
    // Enough turns for small rounding errors to add up and stretch the forward vector if they were
    // left to grow.
    for (int frame = 0; frame < 20000; ++frame) {
        parent->Rotate({0.7f, 0.3f, 1.1f});
        child->Rotate({0, 1, 0}, Space::World);
    }
    EXPECT_NEAR(child->Forward().Length(), 1, 0.0001f);
}

TEST_F(SceneObjectTest, ClocksFollowTheStepAndTheScale) {
    engine.Step(0.1f);
    Time::SetScale(0.5f);
    engine.Step(0.2f);
    EXPECT_FLOAT_EQ(Time::Delta(), 0.1f);
    EXPECT_FLOAT_EQ(Time::UnscaledDelta(), 0.2f);
    // The smoothed delta is not simply the last frame's: it is 0.06 where the scaled delta is 0.2
    // * 0.5 = 0.1.
    EXPECT_FLOAT_EQ(Time::SmoothDelta(), 0.06f);
    engine.Step(2, 0.5f);
    EXPECT_FLOAT_EQ(Time::UnscaledDelta(), 0.5f);
}
