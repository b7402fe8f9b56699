/*
 * Flies one plane through an otherwise empty battlefield and checks how the HUD answers keys,
 * touches, dangers, enemies and messages. The fixture opens the battlefield, creates the plane and
 * then shows the page. The tests feed raw input or set state directly, step the engine by hand so
 * that game time passes, and read the outcome from the plane or the page. Most expectations
 * therefore depend on how long a test has waited, and the waits are part of what is checked.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/assets/Template.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "game/battle/flight/AirportTrigger.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/hud/HUDPage.h"
#include "game/battle/hud/KillInfoMgr.h"
#include "game/battle/hud/PlaneLives.h"
#include "game/battle/hud/RadarArrow.h"
#include "game/battle/hud/TargetRect.h"
#include "game/battle/hud/TipMsgMgr.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/NPCPlaneAgent.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/LayerMgr.h"
#include "game/common/Messenger.h"
#include "game/common/assets/Loader.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/ScreenHelper.h"
#include "tests/game/battle/EmptyBattlefield.h"

using namespace engine;

namespace {

/// The player's plane with the HUD, and nothing else in the sky.
struct HudTest : testing::Test {
    // The order matters: the battlefield must be open before the plane is created in it, the plane
    // must exist before its action can be fetched, and the UI parent must be set before the page
    // is shown. The last second of game time lets the page appear before a test feeds its first
    // input.
    HudTest() {
        SceneObject* battle = OpenEmptyBattlefield(engine);
        Game::CloudContainer().CreatePlayerPlane("C01", "C1", "M1", {0, 2000, 0}, {}, 2);
        plane =
            dynamic_cast<PlayerPlaneAction*>(BattlefieldUnitsMgr::Inst()->PlayerUnitManager->Action.Get());
        battle->Add<EnterAnimMgr>()->WasPlayedOnce = true;  // too late for this plane
        SceneObject* ui = Scenes::FindObject("UI");
        Rectangle::Create("Screen", ui)->Object()->Add<ScreenHelper>();
        PageMgr::SetUIParent(ui);
        hud = PageMgr::ShowBasePage<HUDPage>();
        Wait(1);
    }
    // The profile is reached through ProfileMgr and not owned by the fixture, so a control pad
    // switched on in one test would otherwise still be on in the next.
    ~HudTest() override { ProfileMgr::LocalUserProfile().SetIsControlPad(false); }

    // Runs whole frames of 0.02 s until the time is used up, so Wait(0.3f) is about 15 frames.
    // Even a tiny positive time runs one frame.
    void Wait(float seconds) {
        for (float time = 0; time < seconds; time += 0.02f) engine.Step(0.02f);
    }
    // The key stays down after this returns, until Release is called for it. A test can thus hold
    // several keys at once.
    void Press(const char* key) {
        Input::Feed({.kind = InputKind::KeyDown, .text = key});
        Wait(0.3f);
    }
    void Release(const char* key) {
        Input::Feed({.kind = InputKind::KeyUp, .text = key});
        Wait(0.3f);
    }
    // Takes about 0.6 s of game time, because both halves wait 0.3 s.
    void Tap(const char* key) { Press(key), Release(key); }
    // Draws a swipe in three moves with a frame after each, so that the game sees a path and not a
    // jump. From {960, 540} with a move of {-300, 0} the finger passes x = 900, 780 and 660. With
    // a move of {} it stays in place, which makes it a tap.
    void Stroke(const Vector2& from, const Vector2& move, int finger = 1) {
        Input::Feed({.kind = InputKind::TouchDown, .finger = finger, .position = from});
        for (float part : {0.2f, 0.6f, 1.0f})
            Input::Feed({.kind = InputKind::TouchMove, .finger = finger, .position = from + move * part}),
                engine.Step(0.02f);
        Input::Feed({.kind = InputKind::TouchUp, .finger = finger, .position = from + move});
        Wait(0.1f);
    }

    // Declared first, so that it is built before the references below and destroyed after them.
    Engine engine;
    Ref<PlayerPlaneAction> plane;
    Ref<HUDPage> hud;
};

}  // namespace

TEST_F(HudTest, ButtonsThatAreHeldActUntilTheyAreLetGo) {
    Press("Space");
    EXPECT_TRUE(plane->IsCannonFiring());
    Press("Left Shift");
    EXPECT_TRUE(plane->IsSpeedUp());
    // Speeding up is paid for with energy, so the bar has to have dropped below full by now.
    EXPECT_LT(hud->EnergyProgress, 1);
    Release("Space");
    EXPECT_FALSE(plane->IsCannonFiring());
    Release("Left Shift");
    EXPECT_FALSE(plane->IsSpeedUp());
    // One tap is enough for a missile. The check comes about 0.6 s after the key went down, while
    // the reload is still running.
    Tap("F");
    EXPECT_FALSE(plane->LeftMissileReloaded());

    // Both keys stay down from here to the end of the test. Whatever stops the cannon and the
    // speed-up must therefore come from hiding the page, not from a key event.
    Press("Space");
    Press("Left Shift");
    PageMgr::Hide("HUDPage");  // the page does not notice that the fingers are lifted
    EXPECT_FALSE(plane->IsCannonFiring());
    EXPECT_FALSE(plane->IsSpeedUp());
    // Checks again a second later, since a page that is still fading out could read the held key
    // and start firing once more.
    Wait(1);
    EXPECT_FALSE(plane->IsCannonFiring()) << "while the page goes";
}

TEST_F(HudTest, WhoHoldsFireUntilHeMayFiresThen) {
    EnterAnimMgr* film = EnterAnimMgr::Inst();
    // While the film plays, the plane may not fire. A held Space is kept in mind for later,
    // whereas the tap of F passes without launching anything.
    film->IsPlaying = true;
    Wait(0.1f);
    Press("Space");
    Tap("F");
    EXPECT_FALSE(plane->IsCannonFiring());
    EXPECT_TRUE(plane->LeftMissileReloaded());
    // No key event follows. The cannon starts merely because Space is still down when the film
    // ends.
    film->IsPlaying = false;
    Wait(0.1f);
    EXPECT_TRUE(plane->IsCannonFiring());

    PageMgr::Hide("HUDPage");  // as when the plane is lost
    Wait(0.3f);
    EXPECT_FALSE(plane->IsCannonFiring());
    // Space has been held through the hiding, so the page has to pick it up again when it returns.
    PageMgr::ShowBasePage("HUDPage");
    Wait(0.5f);
    EXPECT_TRUE(plane->IsCannonFiring());

    // The place of the cannon's button on the screen. Key and button can be held together, and
    // firing ends when the last of them is let go.
    const Vector2 button{1740, 180};
    const auto touch = [&](InputKind kind) {
        Input::Feed({.kind = kind, .finger = 1, .position = button});
        Wait(0.1f);
    };
    // The finger goes down before the key comes up, so there is no moment in which nobody holds
    // fire.
    touch(InputKind::TouchDown);
    Release("Space");
    EXPECT_TRUE(plane->IsCannonFiring()) << "his thumb is there, too";
    touch(InputKind::TouchUp);
    EXPECT_FALSE(plane->IsCannonFiring());

    // Presses while no page is there to hear it. The film is started before the page returns, so
    // the page first meets a plane that may not fire, and the held press has to survive both
    // obstacles.
    const auto awaitPlane = [&](const auto& press) {
        PageMgr::Hide("HUDPage");
        Wait(0.3f);
        press();
        film->IsPlaying = true;
        PageMgr::ShowBasePage("HUDPage");
        Wait(0.5f);
        EXPECT_FALSE(plane->IsCannonFiring());
        film->IsPlaying = false;
        Wait(0.1f);
        EXPECT_TRUE(plane->IsCannonFiring()) << "though there was no button when he pressed it";
    };
    // Runs once with the key and once with the finger, as the two reach the page by different
    // ways. Letting go in between makes sure that the second run does not fire because of the
    // first.
    awaitPlane([&] { Press("Space"); });
    Release("Space");
    EXPECT_FALSE(plane->IsCannonFiring());
    awaitPlane([&] { touch(InputKind::TouchDown); });
    touch(InputKind::TouchUp);
    EXPECT_FALSE(plane->IsCannonFiring());
}

TEST_F(HudTest, AHotCannonFiresOnceItHasCooledForWhoHoldsItsButton) {
    // The times come from the cannon's own property, so the test still fits when the weapon is
    // tuned differently.
    const CannonProperty& cannon = *plane->CannonProperty;
    Press("Space");
    // Together with the 0.3 s in Press, fire is held for longer than HotTime, which overheats the
    // cannon.
    Wait(cannon.HotTime);
    Release("Space");
    Press("Space");
    // LastCannonFireId goes up when firing really begins. The second press meets a hot cannon, so
    // it stays at 1 until the cannon has cooled, and then becomes 2 without another press.
    EXPECT_EQ(plane->LastCannonFireId, 1) << "others hear nothing of it yet";
    Wait(cannon.ColdTime);
    EXPECT_TRUE(plane->IsCannonFiring());
    EXPECT_EQ(plane->LastCannonFireId, 2);

    // Space is still down from the second press, so the cannon overheats again. The tap ends with
    // a release, and after cooling there is no held button left that could start a third burst.
    Wait(cannon.HotTime);
    Tap("Space");
    Wait(cannon.ColdTime);
    EXPECT_FALSE(plane->IsCannonFiring()) << "he has let go meanwhile";
    EXPECT_EQ(plane->LastCannonFireId, 2);
}

TEST_F(HudTest, TheMouseFiresWhereNoControlLiesBelowIt) {
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    Wait(0.1f);
    // Feeds an event without a finger number, which is how the mouse differs here from the touches
    // of Stroke, and tells whether the cannon fires afterwards.
    const auto click = [&](InputKind kind, const Vector2& place) {
        Input::Feed({.kind = kind, .position = place});
        Wait(0.1f);
        return plane->IsCannonFiring();
    };
    EXPECT_TRUE(click(InputKind::TouchDown, {960, 540}));
    // Dragging by 460 with the button down keeps the cannon firing. The same way drawn by a finger
    // would be a swipe.
    EXPECT_TRUE(click(InputKind::TouchMove, {500, 540}));
    EXPECT_FALSE(click(InputKind::TouchUp, {500, 540}));
    EXPECT_FALSE(plane->IsAerobatic()) << "only fingers swipe";
    // Below the pointer lies the stick, so the click belongs to it and not to the cannon.
    EXPECT_FALSE(click(InputKind::TouchDown, hud->TouchJoyStick->RestrictRect.Center()));
    // Ends the click on the stick, so that the next press is a new one.
    click(InputKind::TouchUp, {960, 540});
    // With a pop-up on top, the same place in the middle that fired before must no longer do so.
    PageMgr::ShowPopPage("PopPage_PausePage");
    Wait(0.5f);
    EXPECT_FALSE(click(InputKind::TouchDown, {960, 540}));
}

TEST_F(HudTest, BesideTheStickSpeedButtonsStayPressedAndKeysAreHeld) {
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    Wait(0.1f);
    // Screen positions of the two speed buttons. In this control mode a tap latches a button, and
    // a tap on the other one takes over.
    const Vector2 faster{1512, 278}, slower{1512, 112};
    Stroke(faster, {});
    EXPECT_TRUE(plane->IsSpeedUp());
    Stroke(slower, {});
    EXPECT_FALSE(plane->IsSpeedUp());
    EXPECT_TRUE(hud->InSpeedDown);
    // With 5% of the energy the speed-up is refused, yet the tap still ends the slowing down, so
    // neither is on afterwards. With 20% it begins, so the limit for starting lies between the
    // two.
    plane->NowEnergy = 0.05f * plane->PlaneProperty->MaxEnergy;
    Stroke(faster, {});  // not enough energy to begin
    EXPECT_FALSE(hud->InSpeedUp || hud->InSpeedDown);

    plane->NowEnergy = 0.2f * plane->PlaneProperty->MaxEnergy;
    Stroke(faster, {});
    EXPECT_TRUE(hud->InSpeedUp);
    // Running dry ends a latched speed-up by itself, without a tap.
    plane->NowEnergy = 0;
    Wait(0.1f);
    EXPECT_FALSE(hud->InSpeedUp || plane->IsSpeedUp());

    plane->NowEnergy = plane->PlaneProperty->MaxEnergy;
    // Slowing down is latched first, to show that the key overrides it and that releasing the key
    // does not bring it back.
    Stroke(slower, {});
    Press("Left Shift");
    EXPECT_TRUE(plane->IsSpeedUp());
    Release("Left Shift");
    EXPECT_FALSE(plane->IsSpeedUp() || hud->InSpeedDown);
}

TEST_F(HudTest, ADiveIntoTheSeaIsToldInTime) {
    // The sea gets a collider, so that there is a surface the plane's path can meet.
    Scenes::FindObject("Sea")->Add<MeshCollider>();
    SceneObject* root = plane->Keeper->Root;
    // A positive angle points the nose down. At 45 degrees the way to the sea is about 1414 units
    // from a height of 1000, but about 283 from 200, which is why the second is warned of and the
    // first is not.
    const auto isWarnedAt = [&](float height, float down) {
        root->SetPosition({0, height, 0});
        root->SetAngles({down, 0, 0});
        Wait(0.2f);
        return static_cast<bool>(hud->IsAboutToCrash);
    };
    EXPECT_FALSE(isWarnedAt(50, 0));
    EXPECT_FALSE(isWarnedAt(1000, 45));
    EXPECT_TRUE(isWarnedAt(200, 45));
    EXPECT_FALSE(isWarnedAt(200, -20)) << "he has turned away";

    // Makes sure that the warning is on without the gun, so that its absence in the next check is
    // due to the gun alone.
    ASSERT_TRUE(isWarnedAt(230, 45));
    UnitPos gun(SpecificType::AAGun, 1);
    // From a height of 230 the gun lies about 25 degrees below the horizon, some 20 degrees off
    // the nose of a plane that dives at 45. At a height of 100 the warning returns, target or not.
    gun.position = {0, 0, 500};
    Game::CloudContainer().CreateUnit(gun);
    EXPECT_FALSE(isWarnedAt(230, 45)) << "he dives at the gun";
    EXPECT_TRUE(isWarnedAt(100, 45));
    // The newest unit is the last in the list. The gun has to go, or it could hold back warnings
    // in the dives below.
    BattlefieldUnitsMgr::Inst()->GetAllUnits().back()->Object()->DestroyNow();

    ControlInputMgr* stick = ControlInputMgr::Inst();
    // With the stick disabled, the Output set by the test stays as it is.
    stick->SetEnabled(false);
    // A negative y pulls the nose up. The push in the table is applied against it: 1 means full
    // stick forward, 0 means hands off.
    const Vector2 up(0, -FlightAcceleration::maxAcceleration().y);
    const struct {
        float height, dive, push;
        float slowness;  // how late a beginner reacts
    } dives[] = {{330, 0, 1, 1.2f}, {100, 8, 0, 1.9f}, {900, 70, 0, 1.9f}};
    // Flies each dive until the warning comes, but for no more than about 9 s, then lets the late
    // reaction pass and pulls fully for 4 s. The warning is early enough if the plane lives and
    // its nose is above the horizon.
    for (const auto& [height, dive, push, slowness] : dives) {
        root->SetPosition({0, height, 0});
        root->SetAngles({dive, 0, 0});
        stick->Output = -push * up;
        Wait(0.2f);
        for (float time = 0; time < 9 && !hud->IsAboutToCrash; time += 0.1f) Wait(0.1f);
        Wait(slowness);
        stick->Output = up;
        Wait(4);
        // The same plane flies the next dive, so the test cannot go on without it.
        ASSERT_TRUE(plane->IsAlive()) << dive;
        EXPECT_GT(root->Forward().y, 0) << dive;
    }

    root->DestroyNow();
    Wait(0.2f);
    EXPECT_FALSE(hud->IsAboutToCrash) << "in the first flight the page stays without a plane";
}

TEST_F(HudTest, WhoComesInWellIsNotToldToPullUp) {
    const auto place = [](const char* name, float height, float thickness) {
        SceneObject* part = SceneObject::Create(name);
        part->SetPosition({0, height, 0});
        part->Add<BoxCollider>()->SetSize({30, thickness, 160});
        return part;
    };
    // The hull is solid from height 0 to 16, and the deck lies on it as a trigger from 16 to 28.
    // Both reach from -80 to 80 along z. The hull alone looks like land to run into, and the
    // landing zone on top makes the difference.
    place("Hull", 8, 16)->SetLayer(LayerMgr::Layer_Terrain());
    SceneObject* deck = place("Deck", 22, 12);
    deck->Get<BoxCollider>()->isTrigger = true;
    auto* crew = deck->Add<AirportTrigger>();
    crew->isCarrier = crew->canLanding = true;
    const struct {
        const char* approach;
        float dive, speed;
        bool isWarned;
    } cases[] = {{"good", 10, 95, false}, {"too steep", 60, 95, true}, {"too fast", 10, 150, true}};
    for (const auto& [approach, dive, speed, isWarned] : cases) {
        SceneObject* root = plane->Keeper->Root;
        plane->ExeOrder()->speedControl->playerSpeed = speed;
        root->SetAngles({dive, 0, 0});
        // Puts the plane 1.5 s of flight before a point on the deck, along its own course, so the
        // angles must be set first. The good approach starts 142.5 units away, at a height of
        // about 47 and z of about -200.
        root->SetPosition(Vector3(0, 22, -60) - 1.5f * speed * root->Forward());
        Wait(0.2f);
        EXPECT_EQ(hud->IsAboutToCrash, isWarned) << approach;
    }
}

TEST_F(HudTest, AnArrowPointsAtOnceAtWhoLeavesTheScreen) {
    Game::CloudContainer().CreateUnit(UnitPos(SpecificType::AAGun, 1));
    UnitManager* enemy = BattlefieldUnitsMgr::Inst()->GetOtherUnits().back();
    auto* arrow =
        Instantiate(Loader::UITemplateLoader("ArrowRadar")->root, hud->Object())->Need<RadarArrow>();
    arrow->SetUpRadarArrow(enemy);
    const SceneObject* camera = CameraManager::BattleCamera()->Object();
    const auto isShownAt = [&](const Vector3& place) {
        enemy->Keeper->Model->SetPosition(camera->PointToWorld(place));
        // Called directly instead of waiting for a frame, since the arrow has to be right at once.
        arrow->FollowUnit();
        return arrow->ArrowSprite->Object()->IsActive();
    };
    // Begins each side with the enemy straight ahead, so the arrow has to vanish again after the
    // first side. At 5000 to the side and 1000 ahead he is about 79 degrees off the line of sight.
    for (const float side : {-1.0f, 1.0f}) {
        EXPECT_FALSE(isShownAt({0, 0, 1000}));
        EXPECT_TRUE(isShownAt({side * 5000, 0, 1000}));
        // The angle grows counterclockwise, so left is 90 and right is -90. DeltaAngle makes 270
        // count as -90.
        EXPECT_NEAR(DeltaAngle(0, arrow->Object()->LocalAngles().z), -90 * side, 1);
    }
}

TEST_F(HudTest, OfArrowsInAHeapTheNearestStays) {
    UnitPos gun(SpecificType::AAGun, 1);
    for (const float distance : {3000, 2000, 4000}) {
        // All three guns are straight behind the plane at its own height, so their arrows fall on
        // the same spot.
        gun.position = {0, 2000, -distance};
        Game::CloudContainer().CreateUnit(gun);
    }
    // Arrows that give way stay children of the page and just fade, so there are three throughout.
    // A full opacity of exactly 1 counts as shown, hence the second for the fading to finish.
    const auto countShown = [&] {
        Wait(1);
        const auto arrows = hud->Object()->GetAllInChildren<RadarArrow>();
        EXPECT_EQ(arrows.size(), 3u);
        return std::ranges::count(arrows, 1, [](const auto* arrow) { return arrow->Group->Opacity(); });
    };
    EXPECT_EQ(countShown(), 1);
    // Takes one gun out of the heap and puts it far to the right. Its arrow no longer covers the
    // others, so two can be seen.
    BattlefieldUnitsMgr::Inst()->GetOtherUnits()[0]->Keeper->Model->SetPosition({5000, 2000, 0});
    EXPECT_EQ(countShown(), 2);
}

TEST_F(HudTest, TheClockMakesRoomOnlyForWhoIsSeenThere) {
    auto* frame =
        Instantiate(Loader::UITemplateLoader("TargetRect")->root, hud->Object())->Need<TargetRect>();
    const auto isBehindAt = [&](const Vector2& fromClock) {
        // Positions count from the middle of the screen, so the clock sits 68 below the upper
        // edge. On a UI 1080 high that is y = 472, and 400 above it is already outside.
        const Vector2 clock(0, ScreenHelper::Inst()->UISize.y / 2 - 68);
        Rectangle::Of(*frame).SetAnchoredPosition(clock + fromClock);
        return frame->IsBehindStatus();
    };
    EXPECT_TRUE(isBehindAt({0, 0}));
    EXPECT_FALSE(isBehindAt({400, 0}));
    EXPECT_FALSE(isBehindAt({0, -400}));
    EXPECT_FALSE(isBehindAt({0, 400})) << "he flies above the picture";
}

TEST_F(HudTest, StrokesStartManoeuvresForEnergy) {
    const float full = plane->NowEnergy;
    Tap("J");
    EXPECT_TRUE(plane->IsAerobatic());
    EXPECT_LT(plane->NowEnergy, full);
    EXPECT_FALSE(hud->OutEnergyAnimation->IsPlaying());
    // Gives the manoeuvre time to end, so that the next stroke is not refused merely because one
    // is still running.
    Wait(10);
    plane->ExeOrder()->Land();
    const float onDeck = plane->NowEnergy;
    Tap("J");
    // Energy may recover meanwhile, so it is enough that none was spent.
    EXPECT_GE(plane->NowEnergy, onDeck) << "on the deck a stroke means nothing";
    plane->ExeOrder()->TakeOff();
    Wait(0.1f);
    ASSERT_FALSE(plane->IsAerobatic());
    // Next to no energy is left. The stroke is refused, and the page shows why by playing its
    // animation, which stayed still after the paid one.
    plane->NowEnergy = 1;
    Tap("L");
    EXPECT_FALSE(plane->IsAerobatic());
    EXPECT_TRUE(hud->OutEnergyAnimation->IsPlaying());
}

TEST_F(HudTest, StrokesOverControlsAreNotMeantForThePlane) {
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    Wait(0.1f);
    // The swipe ends well away from the button, at x = 1440. What counts is where it begins.
    Stroke({1740, 180}, {-300, 0});  // the swipe begins on the cannon's button
    EXPECT_FALSE(plane->IsAerobatic());
    const Rect& area = hud->TouchJoyStick->RestrictRect;
    Stroke(area.Position() + Vector2(5, 5), {0, 300});
    EXPECT_FALSE(plane->IsAerobatic());
    // The same swipe from an open place does start a manoeuvre, which shows that the two before
    // failed because of their starting points.
    Stroke({960, 540}, {-300, 0});
    EXPECT_TRUE(plane->IsAerobatic());
}

TEST_F(HudTest, LostPlanesAreCrossedOut) {
    // Set before the icons are created, so that they find the mode of the battle when they start.
    Photon::GameRoomMgr::Inst()->GameMode = GameMode::Map_Duel;
    const auto* lives =
        Instantiate(Assets::Find<Template>("PlaneLives")->root, PageMgr::UIParent())->Get<PlaneLives>();
    // Writes one letter for each icon: o for a living plane, x for one fully crossed out, and ?
    // while the cross is there but the plane has not yet faded.
    const auto seen = [&] {
        std::string all;
        for (const auto& icon : lives->TweenPlaneDestroyIcons) {
            const bool isLost = icon->SpriteCrash->Color().a > 0;
            all += isLost && icon->SpriteLive->Color().a == 0 ? "x" : isLost ? "?" : "o";
        }
        return all;
    };
    // The life count must be set before the message, because those who receive it look at the
    // plane.
    const auto arrive = [&](int lifeCount) {
        plane->LifeCount = lifeCount;
        Messenger::Broadcast(MessengerName::MSG_PlayerInit, plane->UnitManager.Get());
        Wait(0.5f);
    };
    arrive(3);
    EXPECT_EQ(seen(), "ooo");
    arrive(2);
    EXPECT_EQ(seen(), "ooo") << "the next plane is still arriving";
    // About 3 s after the message the first icon has been crossed out. The order of the letters
    // shows that losses are marked from the front.
    Wait(2.5f);
    EXPECT_EQ(seen(), "xoo");
    arrive(1);
    Wait(2.5f);
    EXPECT_EQ(seen(), "xxo");
}

TEST_F(HudTest, TipsGoInTheirOwnTime) {
    const auto seen = [] {
        // The order in TextArr need not be the order on the screen, so the lines are sorted by
        // their place among the children. Half-faded lines count as gone.
        std::map<int, std::string> lines;  // the lines from top to bottom
        for (const auto& line : TipMsgMgr::Inst()->TextArr)
            if (line->Object()->IsActive() && line->Color().a > 0.5f)
                lines[line->Object()->ChildIndex()] = line->Text().Str();
        std::string all;
        for (const auto& [place, text] : lines) all += text + " ";
        return all;
    };
    TipMsgMgr::PopTxtMsg("long", {});
    TipMsgMgr::PopTxtMsg("short", {.sustain = 0.5f, .fadeout = 0.2f});
    Wait(0.3f);
    EXPECT_EQ(seen(), "short long ");
    // By now 1.3 s have passed, more than the 0.5 s and 0.2 s of the short tip. It goes first
    // although it came last.
    Wait(1);
    EXPECT_EQ(seen(), "long ");
    // There is room for three lines, and the newest stands on top. The third new tip pushes out
    // the long one before its time.
    for (const char* text : {"a", "b", "c"}) TipMsgMgr::PopTxtMsg(text, {});
    Wait(0.3f);
    EXPECT_EQ(seen(), "c b a ") << "the oldest made room";
}

TEST_F(HudTest, KillLinesNameThePilots) {
    auto* field = SceneObject::Create("Battlefield")->Add<Photon::BattlefieldMgr>();
    // Adds a pilot who can be looked up by number. His data and hit points must be in place before
    // UpdateCoreData is called.
    const auto join = [&](Photon::Unit* unit, int actorNr, Camp camp, const char* name) {
        const auto data = Make<PlayerGameData>();
        data->Camp = camp;
        data->NickName = name;
        unit->ActorNr = actorNr;
        unit->GameData = data;
        unit->UnitData[CloudMsgKey::hp] = 100.0f;
        unit->UpdateCoreData();
        field->AllUnits.push_back(unit);
    };
    join(SceneObject::Create("Ann")->Add<PlayerAgent>(), 21, Camp::Red, "Ann");
    join(SceneObject::Create("Bob")->Add<PlayerAgent>(), 22, Camp::Blue, "Bob");
    join(SceneObject::Create("Robot")->Add<NPCPlaneAgent>(), 601, Camp::Red, "");

    struct Case {
        int victim, attacker;
        DamageSource source;
        bool isDeadly;
        const char* line;
        GameMode mode = GameMode::PHOTON_VER_2V2;
    };
    // Without a nickname a pilot is called Enemy, or Wingman in one mode. Attacker 0 with the
    // terrain as source means a crash, told for named pilots. Number 99 never joined, so his hit
    // gives no line.
    const Case cases[] = {{21, 22, DamageSource::Cannon, false, ""},
                          {21, 22, DamageSource::Cannon, true, "Bob: Ann is down!"},
                          {601, 22, DamageSource::Missile, true, "Bob: Enemy is down!"},
                          {22, 601, DamageSource::Cannon, true, "Enemy: Bob is down!"},
                          {22, 0, DamageSource::Terrain, true, "Bob crashed"},
                          {601, 0, DamageSource::Terrain, true, ""},
                          {601, 22, DamageSource::Cannon, true, "Bob: Wingman is down!", GameMode::CLG_SDW},
                          {22, 99, DamageSource::Cannon, true, ""}};
    const KillInfoMgr* lines = KillInfoMgr::Inst();
    for (const Case& hit : cases) {
        Photon::GameRoomMgr::Inst()->GameMode = hit.mode;
        // Emptied before each hit, so that an expected empty line proves that nothing was written
        // and is not a leftover.
        lines->LeftKillInfo->Info->SetText("");
        Messenger::Broadcast(MessengerName::MSG_UnitDecreaseHP, Hit{.ActorNr = hit.victim,
                                                                    .DamageSource = hit.source,
                                                                    .AttackerActorNr = hit.attacker,
                                                                    .Deadly = hit.isDeadly}
                                                                    .Table());
        EXPECT_EQ(lines->LeftKillInfo->Info->Text().Str(), hit.line);
    }
}

TEST_F(HudTest, WhoIsCalledAwayFindsThePauseAfterTheLoading) {
    const auto isPaused = [] { return PageMgr::IsPageActice("PopPage_PausePage"); };
    // As long as this level is loaded, the pause is held back. It is told once, and unloading the
    // level brings up the page without a second call.
    Scenes::Load("Level3", LoadMode::Additive);
    Wait(0.1f);
    Scenes::TellPause(true);
    Wait(0.1f);
    EXPECT_FALSE(isPaused()) << "the loading would never end";
    Scenes::Unload("Level3");
    Wait(0.1f);
    EXPECT_TRUE(isPaused());
}
