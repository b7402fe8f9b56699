/*
 * Puts plane models from the game's assets into a scene and checks what is fastened to them:
 * flames, paint, missiles, pods, colliders and the shadow. Make builds a model and gives it a
 * plane code, and the two are chosen separately. The fittings are then changed by a direct call or
 * by a Messenger broadcast, and PlanePendantMgr hangs its parts on whichever plane its Keeper
 * points to. Where a change needs a frame to take effect, the test calls engine.Step. Several
 * tests end by demanding that the log holds no complaints.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Instantiate.h"
#include "game/Startup.h"
#include "game/battle/units/AppearanceControl.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/Loader.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/planes/PlaneEngineInMenu.h"
#include "game/planes/PlanePendantMgr.h"
#include "game/planes/ShadowManager.h"
#include "tests/engine/LogNotes.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct PlaneModelsTest : testing::Test {
    // The members, and so the engine, are built before this body runs. The step of length zero
    // gives the opened scene one round without any time passing.
    PlaneModelsTest() {
        Startup::Open("Pages");
        engine.Step(0);
    }

    static PlayerPlaneTemplateHierarchyKeeper* Make(const Text& planeCode, const char* model,
                                                    SceneObject* parent = nullptr) {
        auto* keeper = Instantiate(Loader::PlayerPlaneTemplateLoader(model)->root, parent)
                           ->Need<PlayerPlaneTemplateHierarchyKeeper>();
        // The code is set after the instance is made, so whatever depends on it has to run later
        // than Instantiate.
        keeper->PlaneCode = planeCode;
        return keeper;
    }

    std::vector<std::string> complaints;
    // Declared after the list it writes to and before the engine, so it exists from before the
    // engine is built until after it is torn down.
    const LogNotes hear{complaints, LogNotes::Complaints};
    Engine engine;
};

int CountFlames(SceneObject* model) {
    return static_cast<int>(model->GetAllInChildren<ParticleSystem>(true).size());
}

}  // namespace

TEST_F(PlaneModelsTest, EveryModelHasThePlacesThatTheGameNeeds) {
    // The names come from the bundle itself, so a model added there is tested without a change
    // here.
    for (const Text& name : Bundle::Find("plane/playerprefab")->Names()) {
        const auto* keeper = Make("C01", name.Str().c_str());
        for (const auto& place : {keeper->Pod, keeper->CannonGun, keeper->Wheel, keeper->LeftMissiles[0],
                                  keeper->RightMissiles[0], keeper->TL, keeper->TR})
            EXPECT_TRUE(place) << name;
        EXPECT_LT(keeper->TL->Position().x, keeper->TR->Position().x) << name;
        // The lines below go through this pointer, so a missing loader has to end the test here
        // and not merely be noted.
        ASSERT_TRUE(keeper->PlaneMaterialLoader) << name;
        EXPECT_TRUE(keeper->PlaneMaterialLoader->PilotRenderer) << name;
        EXPECT_TRUE(keeper->PlaneMaterialLoader->GlassRenderer) << name;

        AppearanceControl::EquipEngineInBattlefield("C01", keeper->Object());
        // A model without flames passes if it has a part called "Propeller".
        EXPECT_TRUE(CountFlames(keeper->Object()) > 0 || keeper->Object()->Find("Propeller")) << name;
        const auto other = Loader::OtherPlaneTemplateLoader(name);
        // The template of other players' planes is a separate asset, and its parts are found by
        // path. `other` is checked first, so a missing template fails the test and does not crash
        // it.
        for (const char* part : {"Fighter/ML", "Fighter/MR", "Fighter/TL", "Fighter/TR"})
            EXPECT_TRUE(other && other->root->Find(part)) << name << " " << part;
    }
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(PlaneModelsTest, PaintCoversTheBodyOnly) {
    auto& painter = *Make("B01", "Kite")->PlaneMaterialLoader;
    // Kept as a pointer, so the check below demands the very same material on the glass and not
    // just one that looks alike.
    Material* glass = painter.GlassRenderer->SharedMaterial();
    painter.Load("Kite_B", true);
    EXPECT_EQ(painter.renderers.front()->SharedMaterial()->name, "Kite_B");
    EXPECT_EQ(painter.GlassRenderer->SharedMaterial(), glass);
    EXPECT_TRUE(painter.PilotRenderer->Enabled());

    // A paint that does not exist leaves the former one on the body and brings one complaint. The
    // second argument still takes effect, so the pilot disappears all the same.
    painter.Load("Chameleon", false);
    EXPECT_FALSE(painter.PilotRenderer->Enabled());
    EXPECT_EQ(painter.renderers.front()->SharedMaterial()->name, "Kite_B");
    EXPECT_THAT(complaints, ElementsAre("Chameleon not exit"));
}

TEST_F(PlaneModelsTest, MissilesMoveFromPlaneToPlane) {
    auto* pendants = SceneObject::Create("display")->Add<PlanePendantMgr>();
    auto* first = Make("C01", "Kite");
    // The plane is doubled in size to show that the missiles do not grow with it.
    first->Object()->SetLocalScale(2 * Vector3::One);
    pendants->Keeper = first;
    Messenger::Broadcast(MessengerName::MSG_SwitchMissileInMenu, "M2");
    const Ref<SceneObject> left = first->LeftMissiles[0]->Child(0);
    EXPECT_EQ(left->Scale(), Vector3::One);

    auto* second = Make("C05", "Wren");
    // The first plane is destroyed while the missile still hangs on it. The same missile has to
    // turn up on the second plane, so it must not perish with its parent.
    first->Object()->Destroy();
    engine.Step(0);
    pendants->Keeper = second;
    pendants->SetMissile();
    EXPECT_EQ(left->Parent(), second->LeftMissiles[0]);
    EXPECT_EQ(left->Scale(), Vector3::One);

    // With the right mount gone the left missile is hidden too, although its own mount is still
    // there.
    second->RightMissiles[0] = nullptr;
    pendants->SetMissile();
    EXPECT_FALSE(left->IsActive());
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(PlaneModelsTest, APodShowsThePlanesCrane) {
    // What hangs on the pod depends on the equipment recorded for the plane code in the message.
    // The record names C01 alone, so the message with C05 adds nothing, even though the plane on
    // show is C01.
    EquipRecordMgr::Inst()->LoadActiveEquipmentsRecord(R"({"C01": ["C_2_0_1_0"]})");
    auto* pendants = SceneObject::Create("display")->Add<PlanePendantMgr>();
    auto* keeper = Make("C01", "Kite");
    pendants->Keeper = keeper;
    Messenger::Broadcast(MessengerName::MSG_SwitchPodInMenu, "C05");
    EXPECT_EQ(keeper->Pod->ChildCount(), 0);
    Messenger::Broadcast(MessengerName::MSG_SwitchPodInMenu, "C01");
    ASSERT_EQ(keeper->Pod->ChildCount(), 1);
    const Ref<SceneObject> pod = keeper->Pod->Child(0);
    EXPECT_TRUE(pod->IsActive());

    // After the change to C05 the pod made for C01 still exists, but it has to be inactive.
    pendants->Keeper = Make("C05", "Wren");
    pendants->SetPod();
    EXPECT_FALSE(pod->IsActive());
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(PlaneModelsTest, FlamesHaveTheColourOfThePlanesNature) {
    const auto tint = [](const Text& planeCode) {
        SceneObject* flame =
            AppearanceControl::EquipEngine(planeCode, Make(planeCode, "Petrel")->Object(), "EL");
        return flame->GetInChildren<ObjectRenderer>()->OwnMaterial().Color("_TintColor");
    };
    const auto& colors = Assets::Find<AppearanceData>("AppearanceData")->EngineColor;
    EXPECT_EQ(tint("C04"), colors.find("Attack")->second);
    EXPECT_EQ(tint("C02"), colors.find("Agility")->second);
    // A code that belongs to no plane gets the colour kept under "Blance". The spelling is that of
    // the key in the data, and the two have to match.
    EXPECT_EQ(tint("nobody's"), colors.find("Blance")->second);
    // Where no flame is fitted at the given place the result is null, so a caller has to check it.
    // That is why `tint` uses another model.
    EXPECT_EQ(AppearanceControl::EquipEngine("C01", Make("C01", "Kite")->Object(), "EL"), nullptr);
}

TEST_F(PlaneModelsTest, CollidersKeepTheirSizeInTheWorld) {
    SceneObject* plane = Make("C01_C", "Kite")->Object();
    // The box is stored in the plane's own units, so its size in the world is size times scale. To
    // stay 12 by 4 by 20 at a scale of 1.5, it has to be stored as 8 by 2.67 by 13.33.
    const auto collider = [&] { return plane->Get<BoxCollider>()->Size() * plane->Scale(); };
    AppearanceControl::SetRobotPlaneModelParam(plane, "C01_C");
    EXPECT_FLOAT_EQ(plane->Scale().x, 1.04f);
    EXPECT_NEAR((collider() - Vector3(12, 4, 20)).Length(), 0, 0.001);
    // This works on the plane that was already scaled to 1.04, so the result must not build on the
    // size left by the first call.
    AppearanceControl::SetAiPlaneModelParam(plane, "C01");
    EXPECT_FLOAT_EQ(plane->Scale().x, 1.5f);
    EXPECT_NEAR((collider() - Vector3(12, 4, 20)).Length(), 0, 0.001);
}

TEST_F(PlaneModelsTest, EnginesBurnWhereThePlayerLooksCloselyAtHisOwnPlane) {
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord("[\"C01\"]");
    const auto burns = [](const Text& planeCode, const Text& shown, bool entering) {
        SceneObject* plane = Make(planeCode, "Kite")->Object();
        // The engine is fitted before the two messages, since a broadcast reaches those who listen
        // at that moment. Planes from earlier calls stay in the scene, so the emitter is looked up
        // below the new one.
        AppearanceControl::EquipEngineInMenu(planeCode, plane);
        Messenger::Broadcast(MessengerName::MSG_ChangePlane, shown);
        Messenger::Broadcast(MessengerName::MSG_MainUICloseUpUpdate, entering);
        return plane->GetInChildren<PlaneEngineInMenu>()->emitter->emits;
    };
    // The flame needs three things at once: the plane is owned, it is the one shown, and the view
    // is closing in. Each line below takes away one of them.
    EXPECT_TRUE(burns("C01", "C01", true));
    EXPECT_FALSE(burns("C01", "C01", false));
    EXPECT_FALSE(burns("C01", "B01", true));
    EXPECT_FALSE(burns("B01", "B01", true));
}

TEST_F(PlaneModelsTest, TheShadowTurnsWithThePlane) {
    SceneObject* plane = Make("C05", "Wren")->Object();
    auto* shadow = SceneObject::Create("shadow", SceneObject::Create("stand"))->Add<ShadowManager>();
    shadow->ShadowTrans = shadow->Object();
    shadow->UpdateShadow("C05", plane);
    plane->SetAngles({0, 30, 0});
    engine.Step(0.1f);
    // With the plane turned to 30 degrees the shadow stands at -120. The remainder makes 240 pass
    // as well, since 240 + 120 is a full turn.
    EXPECT_NEAR(std::remainder(shadow->Object()->Angles().y + 120, 360.0), 0, 0.01);
}
