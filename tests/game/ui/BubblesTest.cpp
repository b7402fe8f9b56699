/*
 * Opens one pop-up bubble through real taps or through PageMgr, then checks which gestures,
 * messages and positions move or close it. The fixture builds the bubble on an inactive object
 * called "Tip", and ShowPopPage asks for it by that name, so the name and the UI parent have to be
 * set before the first opening. Openers are buttons with a BubbleFlag, which decides whether a
 * second tap closes the bubble. The placement tests open it once and then move the same bubble
 * from case to case.
 */
#include "engine/ui/Button.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PageTweeners.h"
#include "game/ui/widgets/BubbleFlag.h"
#include "tests/engine/UiFixture.h"
#include "tests/game/ui/TestBubbles.h"

using namespace engine;

namespace {

struct BubblesTest : UiTest {
    // Has to stay above bubble: members are initialised in the order of their declaration, and
    // MakeBubble() already uses the frame.
    Rectangle* frame = Add("Tip", canvas, {600, 300, 200, 80});
    TipBubble* bubble = MakeBubble();

    BubblesTest() { PageMgr::SetUIParent(canvas->Object()); }

    TipBubble* MakeBubble() {
        frame->Object()->Add<UIBinding::RootModelView>();
        auto* made = frame->Object()->Add<TipBubble>();
        made->Body = Add("Body", frame, {0, 0, 200, 80});
        made->Arrow = Add("Arrow", made->Body, {0, 0, 20, 20});
        // The bubble starts hidden, so that a test sees it only after something has opened it.
        frame->Object()->SetActive(false);
        return made;
    }

    /// Adds a button that opens the bubble.
    BubbleFlag* AddOpener(const Rect& area) {
        auto* button = Add<Image>("Opener", canvas, area)->Object()->Add<Button>();
        button->Clicked.Add([] { PageMgr::ShowPopPage("Tip"); });
        return button->Object()->Add<BubbleFlag>();
    }
};

TEST_F(BubblesTest, TapsCloseItUnlessTheyOpenIt) {
    BubbleFlag* first = AddOpener({0, 0, 100, 100});
    AddOpener({200, 0, 100, 100});
    Tap({50, 50});
    EXPECT_TRUE(bubble->Shown());
    // A tap on another opener also lies outside the bubble, yet it must end up shown. The count of
    // redraws rises from 1 to 2 because it was opened anew.
    Tap({250, 50});
    EXPECT_TRUE(bubble->Shown()) << "it moved to the second button";
    EXPECT_EQ(bubble->redraws, 2);
    Tap({250, 50});
    EXPECT_FALSE(bubble->Shown());

    first->toggleVisible = false;
    Tap({50, 50});
    // Taken after the opening tap, so that the comparison below covers only the second tap, which
    // must neither close nor redraw it.
    const int redraws = bubble->redraws;
    Tap({50, 50});
    EXPECT_TRUE(bubble->Shown());
    EXPECT_EQ(bubble->redraws, redraws);
    Tap({500, 400});
    EXPECT_FALSE(bubble->Shown());
}

TEST_F(BubblesTest, DragsAndTheMapCloseIt) {
    PageMgr::ShowPopPage("Tip");
    // The finger is still down when the bubble is checked: the drag itself closes it, not the
    // release.
    Press({500, 400}), Move({700, 400}), Move({900, 400});
    EXPECT_FALSE(bubble->Shown());
    Release({900, 400});

    // From here on gestures leave it open, but the message from the map still has to close it.
    bubble->IgnoreGesture(true);
    PageMgr::ShowPopPage("Tip");
    Tap({500, 400});
    EXPECT_TRUE(bubble->Shown());
    Messenger::Broadcast(MessengerName::MSG_CloseMapDialogMsg, false);
    EXPECT_FALSE(bubble->Shown());
}

TEST_F(BubblesTest, TheMapClosesItWhileItStillOpens) {
    frame->Object()->Add<GroupOpacity>();
    frame->Object()->Add<PageAlphaTweener>();
    PageMgr::ShowPopPage("Tip");
    loop.Step(0.05f);
    ASSERT_FALSE(bubble->IsFinishedBringIn());
    Messenger::Broadcast(MessengerName::MSG_CloseMapDialogMsg, false);
    // One second in all, enough for the opening to end and for the close request that came during
    // it to be carried out.
    for (int i = 0; i < 20; ++i) loop.Step(0.05f);
    EXPECT_FALSE(bubble->Shown());
}

TEST_F(BubblesTest, StandsBesideTheElement) {
    struct Case {
        BubbleDirection direction;
        bool changePivot;
        Vector2 place, arrow;
        float angle;
    };
    const Case cases[] = {
        {BubbleDirection::Top, false, {0, 20}, {0.5f, 0}, 90},
        {BubbleDirection::Right, false, {150, -40}, {0, 0.5f}, 0},
        {BubbleDirection::Left, true, {-50, 0}, {1, 0.5f}, 180},
        {BubbleDirection::Bottom, true, {0, -20}, {0.5f, 1}, 270},
    };
    PageMgr::ShowPopPage("Tip");
    for (const Case& each : cases) {
        // Cases with changePivot leave another pivot behind, so each case starts from the same
        // one.
        frame->SetPivot({0.5f, 0});
        bubble->changePivot = each.changePivot;
        // The point itself is (0, 0) here. Top adds half of the element's height, 40 / 2 = 20.
        // Right adds half of its width and half of the bubble's, 50 + 100 = 150, and lowers the
        // bubble by 40, half of its height, as the pivot stays at the bottom. With changePivot the
        // bubble's own size no longer counts: Left gives -50.
        bubble->SetFinalPos(canvas->Object()->PointToWorld({-500, -250, 0}), {100, 40}, each.direction);
        EXPECT_EQ(frame->AnchoredPosition(), each.place);
        EXPECT_EQ(bubble->Arrow->AnchorMin(), each.arrow);
        EXPECT_NEAR(bubble->Arrow->Object()->LocalAngles().z, each.angle, 0.01f);
    }
}

TEST_F(BubblesTest, ChoosesTheSideWithMoreRoom) {
    PageMgr::ShowPopPage("Tip");
    // Without a direction the bubble goes to the side facing the middle: a point at x = -300 gets
    // the arrow anchor that Right has above, one at y = 200 that of Bottom.
    const std::pair<Vector2, Vector2> cases[] = {
        {{-300, 50}, {0, 0.5f}}, {{300, -50}, {1, 0.5f}}, {{20, 200}, {0.5f, 1}}, {{20, -200}, {0.5f, 0}}};
    for (const auto& [place, arrow] : cases) {
        bubble->SetFinalPos(canvas->Object()->PointToWorld(place), {100, 40}, BubbleDirection::None);
        EXPECT_EQ(bubble->Arrow->AnchorMin(), arrow);
    }
    // Centred on this point, the lower part of the 80 high bubble would leave the screen, so it
    // has to be pushed up.
    bubble->SetFinalPos(canvas->Object()->PointToWorld({-450, -240, 0}), {100, 40}, BubbleDirection::None);
    EXPECT_GE(frame->WorldCorners()[0].y, 0) << "all of it is seen";
}

}  // namespace
