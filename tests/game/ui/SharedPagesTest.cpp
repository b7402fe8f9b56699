/*
 * Opens shared pages and widgets on a canvas and checks what a player would see. Pages are made
 * inactive under the canvas and then shown through PageMgr by the names of their objects. Time
 * moves only by loop.Step, so the expected fades and delays follow from the seconds passed in.
 */
#include "game/battle/missions/BattleManager.h"
#include "game/boot/Back.h"
#include "game/hangar/pages/FuncLockPage.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/widgets/BubblePositionAdjust.h"
#include "game/ui/widgets/FadeControl.h"
#include "game/ui/widgets/GeneralBubble.h"
#include "game/ui/widgets/KeepStayActiveBinding.h"
#include "game/ui/widgets/PopTabsPage.h"
#include "tests/engine/UiFixture.h"
#include "tests/game/ui/BindingModels.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;

namespace {

struct SharedPages : UiTest {
    SharedPages() { PageMgr::SetUIParent(canvas->Object()); }

    template <class T = LoggingPage>
    T* AddPage(const char* name) {
        SceneObject* object = Rectangle::Create(name, canvas->Object())->Object();
        object->Add<UIBinding::RootModelView>();
        T* page = object->Add<T>();
        object->SetActive(false);
        return page;
    }
};

TEST_F(SharedPages, TabsRememberTheWayInside) {
    auto* tabs = AddPage<PopTabsPage>("Team");
    const AbstractPage* members = AddPage("Members");
    AddPage("Ranks");
    const AbstractPage* pilot = AddPage("Pilot");
    SceneObject::Create("SubPage", tabs->Object());

    tabs->SetTapPages("Members", "Ranks", nullptr);
    PageMgr::ShowPopPage("Team");
    tabs->OnTapBtn(0);
    EXPECT_EQ(tabs->ActiveIndex, 0);
    tabs->ShowTabPage("Pilot");
    // The same names in the same order must change nothing: Pilot, opened from inside Members,
    // stays shown with its way back.
    tabs->SetTapPages("Members", "Ranks", nullptr);
    EXPECT_TRUE(tabs->BackVisible && pilot->Shown()) << "these were its pages already";
    tabs->OnTapBack();
    EXPECT_TRUE(members->Shown());
    EXPECT_FALSE(tabs->BackVisible || pilot->Shown());

    tabs->ShowTabPage("Pilot");
    // Picking a tab drops the inner page and its way back, so the tap on back below leaves Ranks
    // in place.
    tabs->OnTapBtn(1);
    EXPECT_EQ(tabs->ActiveIndex, 1);
    EXPECT_FALSE(tabs->BackVisible || pilot->Shown());
    tabs->OnTapBack();
    EXPECT_EQ(tabs->CurrentShownTabPage()->PageName(), "Ranks") << "there is no way back";

    // Another order counts as a new set. Ranks is in both, yet no tab page stays shown.
    tabs->SetTapPages("Ranks", "Members", nullptr);
    EXPECT_EQ(tabs->CurrentShownTabPage(), nullptr);
    tabs->OnTapClose();
    EXPECT_EQ(tabs->ActiveIndex, -1);
}

TEST_F(SharedPages, LockedFeaturesExplainThemselves) {
    auto* page = AddPage<FuncLockPage>("LockPage");
    PageMgr::ShowPopPage("LockPage", {{"Func", "Lab"}});
    EXPECT_EQ(page->Icon.Value, "Bottom_Icon_Lab");
    EXPECT_EQ(page->LockTip.Value, "IntroLabFunc");
}

TEST_F(SharedPages, BubblesExplainWhatWasTapped) {
    auto* bubble = AddPage<GeneralBubble>("GeneralBubble");
    auto& frame = Rectangle::Of(*bubble);
    bubble->Body = Add("Body", &frame, {0, 0, 100, 60});
    const PageParam here{
        {"title", "Gold"}, {"msg", 12}, {"pos", canvas->Object()->Position()}, {"size", Vector2(40, 40)}};
    PageMgr::ShowPopPage("GeneralBubble", here);
    EXPECT_EQ(bubble->Title.Value, "Gold");
    EXPECT_EQ(bubble->Msg.Value, "12");
    EXPECT_EQ(frame.Size(), Vector2(100, 60));
    // Half the target's height, 20, and half of the body's, 30, put the centres 50 apart.
    EXPECT_EQ(frame.AnchoredPosition(), Vector2(0, -50)) << "below";

    PageMgr::ShowPopPage("GeneralBubble", {{"msg", "Nowhere"}});
    EXPECT_FALSE(bubble->Shown());
    // The call before met an open bubble, this one meets a hidden one. Without a pos neither may
    // leave it shown.
    PageMgr::ShowPopPage("GeneralBubble", {{"msg", "Nowhere"}});
    EXPECT_FALSE(bubble->Shown()) << "also when it only comes in";
}

TEST_F(SharedPages, BubblesStayOnTheScreen) {
    struct Case {
        bool isVertical;
        Vector2 place, expected;
    };
    // The plate is 200 by 100. Vertically, -30 rises to the bottom padding of 10 and 480 drops to
    // 500 - 100 = 400, while an x of -50 is left alone. Horizontally, -50 goes to 0 and 950 to
    // 1000 - 200 = 800.
    const Case cases[] = {
        {true, {400, -30}, {400, 10}}, {true, {400, 480}, {400, 400}},  {true, {-50, 200}, {-50, 200}},
        {false, {-50, 200}, {0, 200}}, {false, {950, 200}, {800, 200}},
    };
    for (const Case& each : cases) {
        Rectangle* plate = Add("Plate", canvas, {each.place.x, each.place.y, 200, 100});
        // Inactive until its fields are set, so that the component is not switched on without its
        // BKG.
        plate->Object()->SetActive(false);
        auto* adjust = plate->Object()->Add<BubblePositionAdjust>();
        adjust->BKG = plate;
        adjust->Padding = {.bottom = 10};
        adjust->isVertical = each.isVertical;
        plate->Object()->SetActive(true);
        loop.Step(0), loop.Step(0);
        EXPECT_EQ(plate->AnchoredPosition(), each.expected);
    }
}

TEST_F(SharedPages, MarksAreSeenForSomeTime) {
    const auto model = Make<SquadronModel>();
    canvas->Object()->Add<UIBinding::RootModelView>()->SetContext(model, false);
    auto* mark = Rectangle::Create("Mark", canvas->Object())->Object()->Add<KeepStayActiveBinding>();
    mark->Path = "IsReady";
    const auto isSeen = [&](float seconds) {
        loop.Step(seconds);
        return mark->Object()->IsActive();
    };
    EXPECT_FALSE(isSeen(0));
    model->IsReady = true;
    EXPECT_TRUE(isSeen(0.5f));
    model->IsReady = false;
    EXPECT_TRUE(isSeen(1));
    model->IsReady = true;
    EXPECT_TRUE(isSeen(1)) << "it is to stay after all";
    // The mark has been up for 0.5 + 1 + 1 = 2.5 seconds. Counted from the second change to true
    // it would be only 1, and the mark could not go at once.
    model->IsReady = false;
    EXPECT_FALSE(isSeen(0)) << "it was there long enough";
    // On and off without a step between still gives a full showing: it holds at 1.9 seconds and is
    // gone at 2.1.
    model->IsReady = true;
    model->IsReady = false;
    EXPECT_TRUE(isSeen(1.9f));
    EXPECT_FALSE(isSeen(0.2f));
}

TEST_F(SharedPages, TheScreenFades) {
    auto* image = Add<Image>("Black", canvas, {0, 0, 1000, 500});
    SceneObject* object = SceneObject::Create("Fade");
    object->SetActive(false);
    auto* fade = object->Add<FadeControl>();
    fade->Image = image;
    object->SetActive(true);
    const auto opacityAfter = [&](float seconds) {
        loop.Step(0);
        loop.Step(seconds);
        // A switched-off image gives -1, which tells it from one that is on but transparent.
        return image->Enabled() ? image->Color().a : -1;
    };
    EXPECT_EQ(opacityAfter(0), 1) << "scenes begin black";
    // Fades must run while the game is paused. This one takes a second: 0.25 gives 1 - 0.25 =
    // 0.75, and after 1.05 the image is off.
    Time::SetScale(0);
    fade->ToTransparent();
    EXPECT_NEAR(opacityAfter(0.25f), 0.75f, 0.01f);
    EXPECT_EQ(opacityAfter(0.8f), -1);
    Time::SetScale(1);
    // Each half takes 0.5 seconds: 0.4 / 0.5 = 0.8 on the way to black, then 0.3 seconds into the
    // way back 1 - 0.3 / 0.5 = 0.4.
    fade->FadeOutThenFadeIn(false);
    EXPECT_NEAR(opacityAfter(0.4f), 0.8f, 0.01f);
    EXPECT_NEAR(opacityAfter(0.4f), 0.4f, 0.01f);
    fade->Fade(0.2f, true, true, false);
    EXPECT_EQ(opacityAfter(0.5f), 1) << "it stays black";
    fade->SetToTransparent();
    EXPECT_EQ(opacityAfter(0), -1);
}

TEST_F(SharedPages, TheBackKeyAsksWhetherToQuit) {
    AddPage<UGUIDialogPage>("ConfirmPage");
    SceneObject::Create("Back")->Add<Back>();
    auto* battle = SceneObject::Create("Battle")->Add<BattleManager>();
    loop.Step(0);
    Key("Escape");
    EXPECT_FALSE(PageMgr::IsPageActice("ConfirmPage")) << "not in a battle";
    // The battle exists at both key presses, so OverPageReady alone decides whether the page
    // opens.
    battle->OverPageReady = true;
    Key("Escape");
    EXPECT_TRUE(PageMgr::IsPageActice("ConfirmPage"));
}

}  // namespace
