/*
 * Opens the real world map and drives it with simulated fingers, a mouse wheel and single frames,
 * then checks where the camera rests, how far it zooms and which buildings stand. The fixture
 * prepares pages, window and clock; a test calls Open before it touches the view, because Open
 * creates the map and runs the frame after which the controller is fetched. Input goes in as
 * pixels, while Middle and Under give world places to compare. Where the first look or the first
 * buildings matter, the record is loaded before Open.
 */
#include "engine/assets/Template.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/basemap/view/UGUICollectionResAnimMgr.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/common/Constant.h"
#include "game/common/SGData.h"
#include "game/player/TimeManager.h"
#include "tests/engine/UiFixture.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;

namespace {

/// The world map as it comes with the game, on a screen of 1000 x 500 pixels.
struct MapViewTest : UiTest {
    // The window gets its size before any map is opened, so the map's first frame already sees
    // 1000 x 500. The numbers in the tests rely on this aspect of 2, unless they set a size of
    // their own.
    MapViewTest() {
        Startup::Open("Pages");
        loop.Step(0);
        Screen::SetSize(1000, 500);
        SceneObject::Create("clock")->Add<TimeManager>();
    }

    // The instance is activated and given one frame before the singleton is dereferenced. The
    // fixture remembers only the latest map, so a test that opens a second one destroys the first
    // itself.
    UGUIMapController& Open() {
        map = Instantiate(Assets::Find<Template>("MapUI")->root);
        map->SetActive(true);
        loop.Step(0.02f);
        return *UGUIMapController::Inst();
    }
    // Time passes in whole frames of 0.02 seconds, so a span that is no multiple of it is rounded
    // up.
    void Wait(float seconds) {
        for (; seconds > 0; seconds -= 0.02f) loop.Step(0.02f);
    }
    static Vector2 Middle() { return UGUIMapController::Inst()->mapCam->Object()->Position().XY(); }
    // The answer depends on where the camera is now: the same pixel gives another place after the
    // map has moved. That is how the tests see whether a place has stayed under a finger.
    static Vector2 Under(const Vector2& pixel) {
        return UGUIMapController::Inst()->mapCam->ScreenToWorld({pixel.x, pixel.y, 1}).XY();
    }
    // The tolerance is a distance of 0.05 in world units, not in pixels.
    static void ExpectNear(const Vector2& place, const Vector2& expected) {
        EXPECT_NEAR(Vector2::Distance(place, expected), 0, 0.05f) << place.x << ", " << place.y;
    }

    SceneObject* map = nullptr;
};

}  // namespace

TEST_F(MapViewTest, TheMapMovesWithTheFingerAndGlidesOut) {
    UGUIMapController& view = Open();
    view.SetMapCameraPosition({});
    Press({500, 250}), Move({530, 250});
    // The place is taken after the first 30 pixels and not at the press, so the test leaves open
    // what the map does with the very beginning of a drag. From here on the place has to stay
    // under the finger.
    const Vector2 held = Under({530, 250});
    Move({600, 220}), Move({670, 190});
    ExpectNear(Under({670, 190}), held);
    EXPECT_TRUE(view.IsBlockBuildingTap());
    const float atRelease = Middle().x;
    Release({670, 190});
    Wait(3);
    // The finger went to the right, which moves the camera to the left. After the release it has
    // to glide at least 3 units further the same way.
    EXPECT_LT(Middle().x, atRelease - 3) << "the finger was fast";
    EXPECT_FALSE(view.IsBlockBuildingTap());

    view.SetMapCameraPosition({});
    Press({500, 250}), Move({530, 250}), Move({560, 250});
    // The finger rests for half a second before it lets go, so no speed is left and the map must
    // stay where it is.
    Wait(0.5f);
    const Vector2 resting = Middle();
    Release({560, 250});
    Wait(1);
    ExpectNear(Middle(), resting);
}

TEST_F(MapViewTest, AQuickDragMovesItEquallyFarAtAnyFrameRate) {
    UGUIMapController& view = Open();
    const auto drag = [&](float frameRate) {
        view.SetMapCameraPosition({});
        // The finger goes left, so the camera ends at a positive x. The tolerance of a tenth of
        // that value needs this, since a negative one would fail whatever the result.
        Swipe({700, 250}, {-100, 0}, frameRate);
        Wait(3);
        return Middle().x;
    };
    const float usual = drag(60);
    for (const float frameRate : {12.f, 30.f, 144.f})
        EXPECT_NEAR(drag(frameRate), usual, usual * 0.1f) << frameRate;
}

TEST_F(MapViewTest, OnlyLandIsSeenAtTheEdges) {
    UGUIMapController& view = Open();
    // A place far outside is asked for, to be held back at the upper right corner.
    view.SetMapCameraPosition({1000, 1000});
    // The window is twice as wide as high, so half its width is 2 * height in world units. With a
    // halfHeight of 10 the middle could go no further than (16, 8.7).
    const float height = view.mapCam->halfHeight;
    ExpectNear(Middle(),
               {36 - 2 * height, 18.7f - height});  // there the profile bar covers what lies beyond the land
    const Vector2 corner = Middle();
    Press({900, 400});
    // The finger pulls 900 pixels past the edge, but the map may yield only between 0.3 and 1.3
    // units, and it returns to the corner after the release.
    for (float x = 800; x >= 0; x -= 100) Move({x, 400});
    EXPECT_GT(Middle().x, corner.x + 0.3f) << "it gives a little";
    EXPECT_LT(Middle().x, corner.x + 1.3f);
    Release({0, 400});
    Wait(2);
    ExpectNear(Middle(), corner);
}

TEST_F(MapViewTest, NoWindowIsTooWideForTheLand) {
    constexpr float LandEnds = 38.5f;
    UGUIMapController& view = Open();
    // The wider the window, the less height fits on the land. At 4800 x 900 half the width is 5.33
    // times halfHeight, so even a camera at x = 0 keeps its left edge on land only while
    // halfHeight is below about 7.2.
    for (const int width : {1600, 2100, 3200, 4800}) {
        Screen::SetSize(width, 900);
        Wait(2);  // the player has pulled the window's edge
        view.SetMapCameraPosition({-1000, 0});
        for (int step = 0; step < 50; ++step) {
            Input::Feed({.kind = InputKind::Wheel, .position = {100, 450}, .wheel = -1});
            loop.Step(0.02f);
            // The left edge is looked at after each turn of the wheel and not just at the end, so
            // a single frame that shows too much also fails.
            EXPECT_GT(Under({0, 450}).x, -LandEnds) << width;
        }
        Wait(2);
        EXPECT_GT(view.mapCam->halfHeight, view.minOrthographicSize - 0.1f) << width;
    }
}

TEST_F(MapViewTest, TheFirstLookShowsTheNextMissionAndNoBaseUnderTheHeader) {
    // The record has to be there before the map opens, because the first look is chosen from it.
    MapBuildingRecordMgr::Inst()->LoadRecord(
        R"({"pos": {"a1": {"bt": 2, "code": "1_1"}, "a2": {"bt": 2, "code": "4_1"}, "b1": {"bt": 3, "code": "9_1"}}})");
    const UGUIMapController& view = Open();
    for (const char* name : {"a1", "a2", "b1"}) {
        const SceneObject* base = UGUIMapBuildingMgr::Inst()->Object()->Find(name);
        // Heights on the pages count from the bottom: of 500 pixels, the lowest 50 and the top 100
        // must stay free of bases.
        const float height = view.PlaceOnPages(base->Position()).y;
        EXPECT_GT(height, 50) << name;
        EXPECT_LT(height, 400) << name;
        // Of the three codes 1_1 is the lowest, so a1 is the next mission and the only one whose
        // ground is shown.
        const bool isNext = std::string_view(name) == "a1";
        EXPECT_EQ(base->Find("Ground")->IsActive(), isNext) << name;
    }
}

TEST_F(MapViewTest, TheButtonsNeverHideTheNextMission) {
    Screen::SetSize(2340, 1080);
    // The lowest code, 1_57, belongs to a3 and not to the first entry.
    MapBuildingRecordMgr::Inst()->LoadRecord(
        R"({"pos": {"a1": {"bt": 2, "code": "2_58"}, "a2": {"bt": 2, "code": "5_58"}, "a3": {"bt": 2, "code": "1_57"},
                    "a5": {"bt": 2, "code": "4_59"}, "a6": {"bt": 2, "code": "6_59"}, "a19": {"bt": 2, "code": "3_58"}}})");
    const UGUIMapController& view = Open();
    const Vector3 next = view.PlaceOnPages(UGUIMapBuildingMgr::Inst()->Object()->Find("a3")->Position());
    // The limits are given in units of the canvas, and this factor turns them into pixels of the
    // 2340 x 1080 screen.
    const float unit = view.MapCanvas->ScaleFactor();
    EXPECT_GT(next.x, 0);
    EXPECT_GT(next.y, 250 * unit) << "the buttons end at 136, and its sign hangs below it";
    EXPECT_LT(next.y, 900 * unit);
}

TEST_F(MapViewTest, TwoFingersZoomAroundThemselves) {
    UGUIMapController& view = Open();
    view.SetMapCameraPosition({});
    const float before = view.mapCam->halfHeight;
    Touch(InputKind::TouchDown, {500, 250}, 1), Touch(InputKind::TouchDown, {700, 250}, 2);
    Touch(InputKind::TouchMove, {490, 250}, 1), Touch(InputKind::TouchMove, {710, 250}, 2);
    const Vector2 between = Under({600, 250});
    for (int step = 1; step <= 5; ++step) {
        Touch(InputKind::TouchMove, {490.f - step * 10, 250}, 1);
        Touch(InputKind::TouchMove, {710.f + step * 10, 250}, 2);
    }
    Wait(0.5f);
    // When the first finger has moved to 490 and the second is still at 700, they are 210 pixels
    // apart; at the end they are at 440 and 760, which is 320. The height that is seen shrinks by
    // this ratio.
    EXPECT_NEAR(view.mapCam->halfHeight, before * 210 / 320, 0.05f);
    EXPECT_NEAR(Under({600, 250}).x, between.x, 0.25f);
    // One finger goes on alone to 990. While both are held the zoom may pass its limit, and it
    // springs back once they are lifted.
    for (int step = 1; step <= 20; ++step) Touch(InputKind::TouchMove, {710.f + step * 14, 250}, 2);
    Wait(0.5f);
    EXPECT_LT(view.mapCam->halfHeight, view.minOrthographicSize) << "fingers may go a little beyond";
    Touch(InputKind::TouchUp, {440, 250}, 1), Touch(InputKind::TouchUp, {990, 250}, 2);
    Wait(2);
    EXPECT_NEAR(view.mapCam->halfHeight, view.minOrthographicSize, 0.05f);
}

TEST_F(MapViewTest, EachPageFreesTheMapFromItsOwnBlockOnly) {
    UGUIMapController& view = Open();
    auto* first = AddPage<LoggingPage>("First", Scenes::FindObject("UI"));
    auto* second = AddPage<LoggingPage>("Second", Scenes::FindObject("UI"));
    // Both pages block the map under their own name. Hiding the first must leave the second one's
    // block in force, which the drag below proves by moving nothing.
    for (LoggingPage* page : {first, second}) {
        page->Show("page", PageType::PopPage, {});
        UGUIMapController::IgnoreFinger(page);
    }
    Wait(1);
    first->Hide();
    Wait(1);
    EXPECT_TRUE(view.IgnorFinger());
    const Vector2 before = Middle();
    Press({500, 250}), Move({550, 250}), Move({650, 250}), Release({650, 250});
    ExpectNear(Middle(), before);
    second->Hide();
    Wait(1);
    EXPECT_FALSE(view.IgnorFinger());
}

TEST_F(MapViewTest, TheViewComesBackFromABattle) {
    Open().FocusMissionBuilding("a9");
    Wait(1);
    const float size = UGUIMapController::Inst()->mapCam->halfHeight;
    ExpectNear(Middle(), {1.5f, -4.2f});
    EXPECT_LT(size, 7);
    // The mark is kept outside the map object, so it survives the destruction below and tells the
    // next map what to celebrate.
    SGData::Put(Constant::Mark_CompleteMission, Text("a9"), SGData::DataScope::Game);
    map->DestroyNow();

    Open();  // its base does not exist any more
    ExpectNear(Middle(), {1.5f, -4.2f});
    EXPECT_TRUE(UGUIMapController::Inst()->IsMovingToFocus());
    EXPECT_FALSE(UGUICollectionResAnimMgr::IsMissionCompleteAnimFinished());
    const SceneObject* celebrations = map->Find("Celebrations");
    EXPECT_EQ(celebrations->ChildCount(), 1) << "it still stands there";
    Wait(2);
    EXPECT_NEAR(UGUIMapController::Inst()->mapCam->halfHeight, 10, 0.1f) << "as it was before the flight";
    EXPECT_FALSE(UGUICollectionResAnimMgr::IsMissionCompleteAnimFinished())
        << "it falls while all can be seen";
    Wait(2);
    EXPECT_TRUE(UGUICollectionResAnimMgr::IsMissionCompleteAnimFinished());
    EXPECT_EQ(celebrations->ChildCount(), 0);

    // The map is switched off in the middle of the fall. The animation must then count as
    // finished, or whoever waits for it would wait forever.
    UGUICollectionResAnimMgr::Inst()->DisplayMissionCompleteAnim("a9");
    map->SetActive(false);
    EXPECT_TRUE(UGUICollectionResAnimMgr::IsMissionCompleteAnimFinished()) << "nobody waits for it in vain";
    EXPECT_FALSE(UGUIMapController::Inst()->IsMovingToFocus());
    Wait(0.1f);
    EXPECT_EQ(celebrations->ChildCount(), 0) << "nobody could attack it";
}

TEST_F(MapViewTest, BuildingsFollowTheRecord) {
    MapBuildingRecordMgr& record = *MapBuildingRecordMgr::Inst();
    // The scene has no place called "nowhere", so that entry must be passed over without harm to
    // the others.
    record.LoadRecord(R"({"pos": {"a1": {"bt": 2, "code": "1_1"}, "a2": {"bt": 2, "code": "2_1"},
                                  "b1": {"bt": 3, "code": "9_1"}, "nowhere": {"bt": 2, "code": "1_1"}}})");
    Open();
    const auto find = [&](const char* posId) { return map->Find(std::string("UIMapBuildingMgr/") + posId); };
    const Ref<SceneObject> first = find("a1"), boss = find("b1");
    ASSERT_TRUE(first && boss && find("a2"));
    ExpectNear(first->Position().XY(), {-30, -1});
    EXPECT_FALSE(find("nowhere"));

    // Only the code of a1 changes, so its object is kept. a2 is missing and disappears, while b1
    // is now captured and needs another object. The frame after this lets the map catch up.
    record.LoadRecord(R"({"pos": {"a1": {"bt": 2, "code": "3_1"},
                                  "b1": {"bt": 3, "code": "9_1", "state": 2, "res": "gold"}}})");
    loop.Step(0.02f);
    EXPECT_EQ(find("a1"), first);
    EXPECT_FALSE(find("a2")) << "it has fallen";
    EXPECT_TRUE(find("b1") && find("b1") != boss) << "it is the player's now, and looks so";
}
