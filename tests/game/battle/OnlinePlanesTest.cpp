/*
 * Flies a whole online battle against a room played by the test. The fixture loads a small
 * terrain, brings three actors into it and lets time pass; the tests then send news as the room or
 * another player would, step the engine with Fly, and look at planes, missiles, smoke, camera and
 * pages. The last two tests need no room and check the clock and the stored flight states alone.
 */
#include <gtest/gtest.h>

#include <climits>

#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "engine/ui/GroupOpacity.h"
#include "game/Startup.h"
#include "game/battle/combat/FighterOnTrigger.h"
#include "game/battle/combat/MissilePool.h"
#include "game/battle/combat/PlaneSmokePool.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/ControlInputMgr.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/flight/TeammateView.h"
#include "game/battle/flight/aerobatics/FightOperateController.h"
#include "game/battle/flight/effects/PlaneMotion.h"
#include "game/battle/hud/KillInfoMgr.h"
#include "game/battle/hud/NetworkDisplay.h"
#include "game/battle/hud/TargetRectMgr.h"
#include "game/battle/hud/TextManager.h"
#include "game/battle/net/RoomClock.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/results/PopPage_GameOverPage.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/common/Identifys.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/StepUntil.h"
#include "tests/game/battle/RemoteRoom.h"

using namespace engine;
using Photon::PlaneEventCode;

namespace {

// Actor numbers. Virtual belongs to a computer pilot, whose plane is flown by whichever device is
// the room's master.
constexpr int Me = 1, Other = 2, Virtual = 501;

/// A whole battle on the device of player 1, who is the room's master.
struct OnlinePlanesTest : testing::Test {
    // The terrain has to be in a bundle before the room names it, and the players join only after
    // this device has raised ChangeSceneState. Entries in changed replace those of the player's
    // own table before he joins. The wait is for the plane that joins last, not for the player's
    // own, which he may lack.
    explicit OnlinePlanesTest(Camp camp = Camp::Blue, const RoomTable& changed = {}) {
        Bundle::Load("small terrains", BundleFormat::Write({{"XS", "scene", "Terrain"}}));
        Startup::Open("Pages");
        engine.Step(0.1f);
        room = RemoteRoom::Enter(GameMode::PHOTON_VER_2V2);
        room->Tell(PlaneEventCode::StartLoadBattlefield,
                   RoomTable{{CloudMsgKey::terrainName, static_cast<uint8_t>(TerrainName::XS)}});
        StepUntil(engine, [this] { return HasRaised(PlaneEventCode::ChangeSceneState); });
        RoomTable myself = RemoteRoom::Plane(Me, camp, {{100, 1500, 100}, {}});
        for (const auto& [key, value] : changed) myself[key] = value;
        room->Join(myself);
        room->Join(RemoteRoom::Plane(Other, Camp::Red, {{900, 1500, 3000}, {0, 180, 0}}));
        room->Join(RemoteRoom::Plane(Virtual, Camp::Red, {{-900, 1500, 3000}, {0, 180, 0}}));
        StepUntil(engine, [] { return Unit(Virtual) != nullptr; });
        Fly(5);
    }

    // Runs whole frames until the time is reached, so it may overshoot: Fly(0.05f) makes two
    // frames, about 0.067 seconds.
    void Fly(float seconds) {
        for (float time = 0; time < seconds; time += 1 / 30.0f) engine.Step(1 / 30.0f);
    }
    // Searches all that is in the list, old events too, so a test that waits for a new one has to
    // clear raised first.
    bool HasRaised(uint8_t code) const {
        return std::ranges::any_of(room->raised, [code](const auto& event) { return event.code == code; });
    }
    // The news bears the present time in milliseconds, so it counts as fresh. The life says which
    // of the actor's lives it is about: 0 before his first death, 1 after it.
    void Move(int actorNr, const Vector3& position, const Vector3& angles = {}, uint8_t life = 0) {
        room->Move(actorNr, {life, position, angles, 50}, static_cast<uint32_t>(Time::SinceStart() * 1000));
    }
    const MissileTrace* FireAtMe(int fireId) {
        room->CallEvent(PlaneEventCode::MissileFire,
                        RoomTable{{CloudMsgKey::actorNr, Other},
                                  {CloudMsgKey::fireId, fireId},
                                  {CloudMsgKey::targetActorNr, Me}},
                        Other);
        return Scenes::Find<MissileTrace>();
    }
    static UnitManager* Unit(int actorNr) { return BattlefieldUnitsMgr::Inst()->GetUnitManager(actorNr); }
    static PlayerPlaneAction& Plane() {
        return dynamic_cast<PlayerPlaneAction&>(*BattlefieldUnitsMgr::Inst()->PlayerUnitManager->Action);
    }

    Engine engine;
    Ref<RemoteRoom> room;
};

/// The movement of the player's plane when he steers to the right for a second.
struct Answer {
    float heading = 0;
    float bank = 0;
    Vector3 camera;  // relative to the plane

    // Output is set by hand, so the input itself is switched off for that second lest it write its
    // own value there. Afterwards Output goes back to zero, so that the steering does not reach
    // into what the test does next.
    explicit Answer(OnlinePlanesTest& test) {
        auto* input = ControlInputMgr::Inst();
        input->SetEnabled(false);
        const PlayerPlaneAction& plane = test.Plane();
        const float before = plane.Object()->Angles().y;
        input->Output = FlightAcceleration::maxAcceleration().XY() * Vector2(1, -0.5f);
        test.Fly(1);
        heading = DeltaAngle(before, plane.Object()->Angles().y);
        bank = DeltaAngle(0, plane.ExeOrder()->FightRotate()->LocalAngles().z);
        camera = plane.Object()->PointToLocal(CameraManager::Inst()->CurrentCamera()->Object()->Position());
        input->Output = {};
        input->SetEnabled(true);
    }
};

}  // namespace

// The answer of the fresh plane is the yardstick. In each round the player does something that
// could leave its mark, dies half a second later and gets a new plane, which has to fly and shoot
// like the first.
TEST_F(OnlinePlanesTest, ThePlayersPlaneIsWholeInEachOfItsLives) {
    const auto crash = [] { Plane().Keeper->Root->GetInChildren<FighterOnTrigger>()->ApplyDamage(); };
    const std::pair<const char*, std::function<void()>> habits[] = {
        {"is hit", [] {}},
        {"crashes", crash},
        {"speeds up", [] { Plane().ExeOrder()->speedControl->SpeedUpAction(true); }},
        {"slows down", [] { Plane().ExeOrder()->speedControl->SpeedDownAction(true); }},
        {"shoots", [] { Plane().CannonPress(true); }},
        {"rolls", [] { FightOperateController::Inst()->HoriRollLeft(); }},
        {"climbs out", [] { FightOperateController::Inst()->Climbout(false); }},
        {"is out of range", [] { Plane().Keeper->Root->SetPosition({50'000, 1500, 100}); }},
    };
    const Answer first(*this);
    // Eight habits need nine lives. Each round takes one away, so the last return still happens
    // with a lifeCount of 1, while dieCount climbs from 1 to 8.
    int lives = 1 + static_cast<int>(std::size(habits)), deaths = 0;
    room->Change(Me, {{CloudMsgKey::lifeCount, lives}, {CloudMsgKey::totalLifeCount, lives}});
    for (const auto& [habit, live] : habits) {
        SCOPED_TRACE(habit);
        live();
        Fly(0.5f);
        room->Change(Me, {{CloudMsgKey::hp, 0.0f}, {CloudMsgKey::dieCount, ++deaths}});
        EXPECT_FALSE(Unit(Me));
        Fly(4);
        EXPECT_FALSE(PageMgr::IsPageActice("HUDPage"));
        EXPECT_TRUE(KillInfoMgr::Inst()->Object()->IsActive()) << "he reads who it was";
        EXPECT_EQ(TextManager::Inst()->autoPilotItem->Object()->Get<GroupOpacity>()->Opacity(), 0);
        // The new place lies 300 below the first start, so a plane put back at the old height
        // would miss the tolerance of 100. Only the height is compared, because the plane flies on
        // meanwhile.
        const Coord place{{200, 1200, 300}, {0, 90, 0}};
        room->Change(
            Me, {{CloudMsgKey::hp, 500.0f}, {CloudMsgKey::lifeCount, --lives}, {CloudMsgKey::coord, place}});
        Fly(5);

        ASSERT_TRUE(Unit(Me));
        EXPECT_FALSE(EnterAnimMgr::IsPlayingNow());
        EXPECT_EQ(CameraManager::Inst()->CurrentCamera(), CameraManager::Inst()->mainCamera);
        EXPECT_TRUE(PageMgr::IsPageActice("HUDPage"));
        EXPECT_NEAR(Plane().Object()->Position().y, place.position.y, 100);
        EXPECT_NEAR(Plane().GetSpeed(), Plane().PlaneProperty->NormalSpeed, 5);
        EXPECT_EQ(Plane().Object()->Get<PlaneMotion>()->speedStatus, SpeedStatus::Normal);
        const Answer now(*this);
        EXPECT_NEAR(now.heading, first.heading, 1);
        EXPECT_NEAR(now.bank, first.bank, 2);
        EXPECT_LT(Vector3::Distance(now.camera, first.camera), 1);
        EXPECT_TRUE(Plane().IsMissileReady());
        // One of the habits is shooting, so an old CannonFire could still be in the list and pass
        // for the new one.
        room->raised.clear();
        Plane().CannonPress(true);
        Fly(0.3f);
        EXPECT_TRUE(HasRaised(PlaneEventCode::CannonFire));
        EXPECT_TRUE(Plane().IsCannonFiring());
        Plane().CannonPress(false);
    }
}

TEST_F(OnlinePlanesTest, WhoeverBecomesMasterFliesVirtualPlayersOnAsTheyWereSeen) {
    const Ref<UnitManager> plane = Unit(Virtual);
    const auto* action = dynamic_cast<AIPlaneAction*>(plane->Action.Get());
    const SceneObject* model = plane->Keeper->Model;
    // With another master this device no longer flies the virtual plane but shows it from the
    // news, 24 units further every tenth of a second.
    room->Room()->MasterActorNr = Other;
    constexpr float Speed = 240, Interval = 0.1f;
    Vector3 place = model->Position();
    for (int i = 0; i < 40; ++i) {
        place += Speed * Interval * Vector3::Right;
        Move(Virtual, place, {0, 90, -50});
        Fly(Interval);
    }
    EXPECT_NEAR(action->GetSpeed(), Speed, 12);
    EXPECT_NEAR(DeltaAngle(0, model->Angles().z), -50, 1) << "it leans over";
    room->raised.clear();

    const Vector3 position = model->Position();
    const Quaternion rotation = model->Rotation();
    room->Room()->MasterActorNr = Me;
    engine.Step(0.02f);
    EXPECT_LT(Quaternion::Angle(model->Rotation(), rotation), 5);
    EXPECT_NEAR(DeltaAngle(0, plane->Keeper->Root->Angles().z), 0, 1) << "a pilot leans only the model over";
    Fly(0.5f);
    // Half a second at 240 is 120 units, so 95 to 145 pass; a plane that lost its speed in the
    // handover would fall short.
    EXPECT_NEAR(Vector3::Distance(position, model->Position()), 0.5f * Speed, 25);
}

TEST_F(OnlinePlanesTest, OnlyNewsOfItsPresentLifeMoveAPlane) {
    // Model and agent are fetched once and read in both lives, so the test also relies on them
    // outlasting the unit, which is gone in between.
    const SceneObject* model = Unit(Other)->Keeper->Model;
    auto* agent = Photon::BattlefieldMgr::Inst()->GetPlayer(Other);
    const auto badge = [] {
        return TargetRectMgr::Inst()->GetTargetRect(Other)->NetworkState->Object()->Need<Image>();
    };
    EXPECT_TRUE(agent->IsInactive());
    EXPECT_TRUE(badge()->Enabled()) << "nothing was heard of him";
    const auto hearFor = [&](float seconds, const Vector3& place, uint8_t life) {
        for (float time = 0; time < seconds; time += 0.1f) {
            Move(Other, place, {}, life);
            Fly(0.1f);
        }
    };
    hearFor(2, {500, 1000, 500}, 0);
    EXPECT_LT(Vector3::Distance(model->Position(), {500, 1000, 500}), 1);
    EXPECT_FALSE(agent->IsInactive());
    EXPECT_FALSE(badge()->Enabled());

    room->Change(Other, {{CloudMsgKey::hp, 0.0f}, {CloudMsgKey::dieCount, 1}});
    EXPECT_FALSE(Unit(Other));
    Fly(4);
    const Coord next{{-700, 1200, 700}, {}};
    room->Change(Other, {{CloudMsgKey::hp, 100.0f}, {CloudMsgKey::lifeCount, 2}, {CloudMsgKey::coord, next}});
    EXPECT_FALSE(agent->IsInactive()) << "the dead are silent";
    // Late news of life 0 must not pull the new plane off its start. Equality is exact, as nothing
    // else may move it either.
    hearFor(1, {500, 1000, 500}, 0);
    EXPECT_EQ(model->Position(), next.position);
    hearFor(2, {-600, 1200, 700}, 1);
    EXPECT_LT(Vector3::Distance(model->Position(), {-600, 1200, 700}), 1);
    Fly(0.5f);
    EXPECT_TRUE(agent->IsExtrapolation());
    EXPECT_TRUE(badge()->Enabled()) << "his connection is slow";
}

TEST_F(OnlinePlanesTest, WhoTellsAnAbsurdRoundTripIsOnlyShownLate) {
    const Vector3 place{500, 1000, 500};
    // All the news names one place for four seconds, so the plane has to be there however late it
    // is shown. INT_MAX milliseconds taken at face value would be a delay of nearly 25 days.
    for (int i = 0; i < 40; ++i) {
        room->Move(Other, {0, place, {}, INT_MAX}, static_cast<uint32_t>(Time::SinceStart() * 1000));
        Fly(0.1f);
    }
    EXPECT_LT(Vector3::Distance(Unit(Other)->Keeper->Model->Position(), place), 1);
}

TEST_F(OnlinePlanesTest, AMissileIsOnItsWayUntilEitherDeviceHasSeenItHit) {
    const auto tell = [](int fireId) {
        return RoomTable{{CloudMsgKey::attackerActorNr, Other}, {CloudMsgKey::fireId, fireId}};
    };
    const MissileTrace* missile = FireAtMe(7);
    room->Tell(PlaneEventCode::SetMissileTargetNull, tell(7));
    ASSERT_TRUE(missile);
    EXPECT_TRUE(missile->TargetUnitManager) << "it has missed him there, but not here";

    RoomTable hit = tell(7);
    hit[CloudMsgKey::actorNr] = Me;
    hit[CloudMsgKey::damageSource] = DamageSource::Missile;
    hit[CloudMsgKey::damage] = 10.0f;
    room->Tell(PlaneEventCode::UpdateDamageContent, hit);
    EXPECT_EQ(MissilePool::ActiveCount(), 0) << "it has hit him there, so it explodes here";
}

TEST_F(OnlinePlanesTest, NoMissileHuntsTheNextPlaneOfWhoWasShotDown) {
    const MissileTrace* missile = FireAtMe(7);
    Fly(0.1f);
    ASSERT_TRUE(missile->TargetUnitManager);
    room->Change(Me, {{CloudMsgKey::hp, 0.0f}, {CloudMsgKey::dieCount, 1}});
    Fly(0.1f);
    EXPECT_FALSE(missile->TargetUnitManager);
}

TEST_F(OnlinePlanesTest, TheOwnSignTellsThatTheConnectionIsBroken) {
    const auto* sign = Scenes::Find<NetworkDisplay>();
    EXPECT_EQ(sign->ping->Text(), "50");
    room->silence = 2;
    Fly(0.1f);
    EXPECT_EQ(sign->ping->Text(), "600+") << "the last round trip was good";
}

TEST_F(OnlinePlanesTest, NothingSmokesWhereAPlaneWasLost) {
    room->Change(Other, {{CloudMsgKey::hp, 10.0f}});
    Fly(0.1f);
    EXPECT_EQ(PlaneSmokePool::ActiveCount(), 1);
    room->Change(Other, {{CloudMsgKey::hp, 0.0f}, {CloudMsgKey::dieCount, 1}});
    // News about someone without a plane must not start his smoke again, although his health is
    // still at 0, lower than the 10 that made it smoke.
    room->Change(Other, {{CloudMsgKey::killCount, 1}});  // whom he had hit has crashed after him
    Fly(4);                                              // the smoke disperses
    EXPECT_EQ(PlaneSmokePool::ActiveCount(), 0);
}

TEST_F(OnlinePlanesTest, WhoIsOutSeesAPlaneOfHisSideThatStillFlies) {
    // The fixture puts the player on the blue side. Overwriting his state with red makes both
    // others his teammates.
    const auto me = Make<PlayerGameData>();
    me->UserId = Identifys::PublicId();
    me->Camp = Camp::Red;  // with both of the others
    Photon::GameRoomMgr::Inst()->UpdatePlayerGameState(me);
    SceneObject* eye = SceneObject::Create("Eye");
    TeammateView view(eye);
    // Within one degree counts as looking at him; the actor needs a living unit for this.
    const auto sees = [eye](int actorNr) {
        const Vector3 way = Unit(actorNr)->Keeper->Model->Position() - eye->Position();
        return Vector3::Angle(eye->Forward(), way) < 1;
    };
    EXPECT_TRUE(view.Update());
    EXPECT_TRUE(sees(Other));
    room->Change(Other, {{CloudMsgKey::hp, 0.0f}, {CloudMsgKey::dieCount, 1}});
    EXPECT_TRUE(view.Update());
    EXPECT_TRUE(sees(Virtual));
    room->Change(Virtual, {{CloudMsgKey::hp, 0.0f}, {CloudMsgKey::dieCount, 1}});
    EXPECT_FALSE(view.Update());
}

/// He was away, and his last plane has fallen meanwhile.
struct ReturnTest : OnlinePlanesTest {
    // Without health he gets no plane on joining, so Plane() must not be used here. The red side
    // gives him two teammates to watch.
    ReturnTest() : OnlinePlanesTest(Camp::Red, {{CloudMsgKey::hp, 0.0f}, {CloudMsgKey::lifeCount, 1}}) {}
};

TEST_F(ReturnTest, WhoComesBackWithoutAPlaneCanWatchHisSideOrLeave) {
    const auto canLeave = [] {
        return PageMgr::IsPageActice("PopPage_GameOverVersus") && !PageMgr::IsPageActice("HUDPage");
    };
    EXPECT_TRUE(canLeave());
    // He tries the keys a second after closing the page, and the next time almost at once, two
    // frames later.
    for (const float patience : {1.0f, 0.05f}) {
        Scenes::Find<PopPage_GameOverPage>()->ClickMask();
        Fly(patience);
        EXPECT_TRUE(PageMgr::IsPageActice("HUDPage")) << "he watches";
        for (int i = 0; i < 4; ++i) {
            Input::Feed({.kind = i % 2 ? InputKind::KeyUp : InputKind::KeyDown, .text = "Escape"});
            Fly(0.1f);
        }
        Fly(1);
        EXPECT_TRUE(canLeave()) << patience;
        EXPECT_FALSE(PageMgr::IsPageActice("PopPage_PausePage")) << "he has no plane to fly on";
    }
}

TEST(RoomClockTest, NoDayIsSpecial) {
    // A quarter second past Half is 2147483898 milliseconds, which wraps to -2147483398 in an int.
    // ClosestTo has to get back to 2147483.898 from it with the help of a time nearby. 5 * Half
    // lies more than one full round of the counter away.
    constexpr double Half = 2147483.648;  // seconds after which its milliseconds have another sign
    for (const double time : {0.0, 5.0, Half, 2 * Half, 5 * Half})
        for (const double difference : {-300.0, -0.25, 0.0, 0.25, 300.0}) {
            const int milliseconds = Photon::RoomClock::ToMilliseconds(time + difference);
            EXPECT_NEAR(Photon::RoomClock::ClosestTo(time, milliseconds), time + difference, 0.001);
        }
}

TEST(PlaneStatesTest, WhatCannotBeTrueIsNotBelieved) {
    PlaneStates states;
    const auto add = [&states](double time, const Vector3& position) {
        return states.Add({time, position, {}, 0});
    };
    EXPECT_TRUE(add(1, {0, 100, 0})) << "the first one";
    // An x of exactly zero, a place far outside and a NaN are refused although their time is
    // newer. A state with the same time as the newest is still taken, as the last of these lines
    // shows.
    EXPECT_FALSE(add(2, {0, 100, 5}));
    EXPECT_FALSE(add(2, {60'000, 100, 5}));
    EXPECT_FALSE(add(2, {NAN, 100, 5}));
    EXPECT_FALSE(add(0.9, {1, 100, 5})) << "it has been overtaken";
    EXPECT_TRUE(add(1, {1, 100, 5}));

    states.Clear();
    double time = 2;
    // The leap to 2000 is kept at first. Once the state after it is followed by another one close
    // by, it is taken out: six were added, five remain, and index 2 still holds 3.
    for (const float x : {5.0f, 4.0f, 3.0f, 2000.0f, 1.0f}) add(time += 0.1, {x, 100, 5});
    EXPECT_EQ(states.Count(), 5);
    add(7, {0.5f, 100, 5});
    EXPECT_EQ(states.Count(), 5) << "it was elsewhere for a moment";
    EXPECT_EQ(states[2].position.x, 3);
    // The times run from 8 to 77 and x from 1 to 70, so 76.25 lies a quarter of the way from 69 to
    // 70. The oldest x left is 11, which makes 60 states kept, and a time before them gets the
    // oldest one.
    for (int i = 0; i < 70; ++i) add(8 + i, {1.0f + static_cast<float>(i), 100, 5});
    EXPECT_EQ(states.Count(), PlaneStates::Capacity);
    EXPECT_FLOAT_EQ(states.At(76.25).position.x, 69.25f);
    EXPECT_FLOAT_EQ(states.At(0).position.x, 11) << "the oldest one";
}
