/*
 * Exercises layout widgets that share little beyond the canvas and loop of the common fixture:
 * nested scrolling, queued animations, bars, a size fitter, tabs and a context component. Each
 * test builds its own elements, sets the options and then steps the loop where the widget works by
 * frames. The scrolling test skips real input and calls the drag handlers in the order begin,
 * drag, end.
 */
#include "engine/ui/LayoutElement.h"
#include "game/ui/binding/AdvancedContentSizeFitter.h"
#include "game/ui/binding/MultiTweenManager.h"
#include "game/ui/binding/NestedScrollRect.h"
#include "game/ui/binding/ProgressBar.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/binding/UGUIMonoContext.h"
#include "game/ui/binding/UGUIPosAndSizeAdapter.h"
#include "tests/engine/UiFixture.h"

using namespace engine;

using LayoutWidgetsTest = UiTest;

TEST_F(LayoutWidgetsTest, DragsAcrossAListScrollThePageAroundIt) {
    auto* page = Add<ScrollView>("Page", canvas, {0, 0, 500, 500});
    page->content = Add("Content", Rectangle::Of(page->Object()), {0, 0, 2000, 2000});
    auto* list = Add<NestedScrollRect>("List", page->content, {0, 0, 500, 100});
    list->content = Add("Rows", Rectangle::Of(list->Object()), {0, 0, 2000, 2000});
    list->associateScrollRect = page;
    struct Case {
        bool isListHorizontal;
        Vector2 begin;
        bool isPageMoved;
    };
    // The page takes over only if the first movement runs clearly across the list and is long
    // enough. (1, 8) passes; (7, 8) is too slanted and (0.5, 3) too short. The sign does not
    // matter.
    const Case cases[] = {{true, {1, 8}, true},   {true, {8, 2}, false}, {true, {0.5f, 3}, false},
                          {true, {-1, -8}, true}, {true, {7, 8}, false}, {false, {8, 1}, true},
                          {false, {1, -8}, false}};
    for (const auto& [isListHorizontal, begin, isPageMoved] : cases) {
        list->horizontal = page->vertical = isListHorizontal;
        list->vertical = page->horizontal = !isListHorizontal;
        // Both contents start away from their edges, so each has room to move whichever way the
        // drag goes, and nothing carries over from the case before.
        page->content->SetAnchoredPosition({-500, -500});
        list->content->SetAnchoredPosition({-500, -500});
        list->OnBeginDrag({.position = {100, 50}, .movement = begin});
        list->OnDrag({.position = {130, 80}});
        list->OnEndDrag({});
        EXPECT_EQ(page->content->AnchoredPosition() != Vector2(-500, -500), isPageMoved) << begin.x;
        EXPECT_EQ(list->content->AnchoredPosition() != Vector2(-500, -500), !isPageMoved) << begin.x;
        // The end of the drag has to reach the page too, or it would go on believing that it is
        // being dragged.
        EXPECT_FALSE(page->IsDragging());
    }
}

TEST_F(LayoutWidgetsTest, AnimationsOfATipPlayAsOneAndEndIt) {
    auto* tip = Add("Tip", canvas, {0, 0, 100, 100});
    const auto addAnimation = [&](TweenAnimation::Change change) {
        auto* animation = tip->Object()->Add<TweenAnimation>();
        animation->change = change;
        animation->to = {0, 40, 0};
        animation->isRelative = true;
        animation->ease = Ease::Linear;
    };
    addAnimation(TweenAnimation::Change::Place);
    addAnimation(TweenAnimation::Change::Size);
    auto* tweens = tip->Object()->Add<MultiTweenManager>();
    // In a queue the size waits until the move has ended, instead of running beside it.
    tweens->inQueue = tweens->autoDestroy = true;
    int completions = 0;
    tweens->onComplete = [&] { ++completions; };
    // Set after the animations were added, because a relative one has to start from the place at
    // the time of Play().
    tip->SetAnchoredPosition({300, 200});
    tweens->Play();
    loop.Step(0);
    loop.Step(0.5f);
    // Half of the second that one animation lasts: 200 + 40 / 2 = 220, and the size is untouched.
    EXPECT_EQ(tip->AnchoredPosition(), Vector2(300, 220));
    EXPECT_EQ(tip->SizeDelta(), Vector2(100, 100));
    loop.Step(1);
    EXPECT_EQ(tip->AnchoredPosition(), Vector2(300, 240));
    // The step of 1 ends the move in its first half and gives the rest to the size: 100 + 40 / 2 =
    // 120.
    EXPECT_EQ(tip->SizeDelta(), Vector2(100, 120));
    // Becomes empty once the object is destroyed, so it can be asked safely after autoDestroy.
    const Ref<SceneObject> object = tip->Object();
    loop.Step(1);
    loop.Step(1);
    EXPECT_FALSE(object);
    EXPECT_EQ(completions, 1);
}

TEST_F(LayoutWidgetsTest, ABarFillsOrStretchesItsImage) {
    auto* filled = Add<Image>("Filled", canvas, {0, 0, 200, 20});
    filled->SetKind(ImageKind::Filled);
    filled->Object()->Add<UGUIExtend::ProgressBar>()->SetValue(0.3f);
    EXPECT_FLOAT_EQ(filled->FillAmount(), 0.3f);

    auto* stretched = Add<Image>("Stretched", canvas, {0, 0, 200, 20});
    auto* bar = stretched->Object()->Add<UGUIExtend::ProgressBar>();
    EXPECT_EQ(bar->Value(), 1);
    bar->SetValue(0.5f);
    // An image that isn't filled is narrowed instead, measured against its first width: 200 * 0.5.
    EXPECT_EQ(stretched->Frame()->Size(), Vector2(100, 20));
    bar->SetValue(1.2f);
    // Values above 1 count as 1, and the full width is still known after the bar was shortened.
    EXPECT_EQ(stretched->Frame()->Size(), Vector2(200, 20));
}

TEST_F(LayoutWidgetsTest, AFitterLeavesRoom) {
    auto* text = Add<LayoutElement>("Text", canvas, {0, 0, 300, 10});
    text->SetPreferredHeight(200);
    auto* fitter = text->Object()->Add<AdvancedContentSizeFitter>();
    fitter->SetVerticalFit(FitMode::PreferredSize);
    fitter->Offset = 20;
    loop.Step(0);
    // The preferred height of 200 plus the offset of 20. No fit is set for the width, so it stays.
    EXPECT_EQ(Rectangle::Of(*text).Size(), Vector2(300, 220));
}

TEST_F(LayoutWidgetsTest, TabsShareTheScreen) {
    Screen::SetSize(1920, 1080);
    loop.Step(0);
    // A small parent away from the corner shows that the tab is placed by the screen, not by its
    // parent.
    auto* holder = Add("Holder", canvas, {300, 300, 10, 10});
    auto* tab = Rectangle::Create("Tab", holder->Object());
    auto* adapter = tab->Object()->Add<UGUIPosAndSizeAdapter>();
    adapter->index = 2;
    adapter->marginLeft = adapter->marginRight = 20;
    adapter->gap = 10;
    loop.Step(0);
    // The margins leave 1920 - 40 = 1880, shared by five tabs with a gap after each: 1880 / 5 - 10
    // = 366.
    EXPECT_EQ(tab->Size(), Vector2(366, 100));
    const Vector3 place = canvas->Object()->PointToLocal(tab->Object()->Position());
    // Index 2 is the third tab. Its left edge is at -960 + 20 + 2 * 376 = -188, and half of 366
    // further is -5. Vertically it stands on the lower edge: -540 + 50.
    EXPECT_EQ(place.XY(), Vector2(-5, -490));
}

TEST_F(LayoutWidgetsTest, APartOfTheUiIsItsOwnModel) {
    auto* view = canvas->Object()->Add<UIBinding::RootModelView>();
    auto* sign = canvas->Object()->Add<UGUIMonoContext>();
    canvas->Object()->Add<UGUIMonoContext>();
    // The first context stays the model; a second one on the same object must not replace it.
    EXPECT_EQ(view->Context(), sign);
}
