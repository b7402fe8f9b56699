/*
 * Drives the interface widgets with simulated pointer input and a clock stepped by hand, then
 * checks the scales, colours, positions and sizes that result. A test puts a control or a list on
 * the canvas, feeds it presses, moves and releases, and calls loop.Step to let time pass.
 * Expectations that follow input without a step in between demand that the widget reacts within
 * the event itself. The list tests share one geometry, from which their expected scroll positions
 * follow.
 */
#include "engine/ui/Label.h"
#include "engine/ui/LayoutElement.h"
#include "game/config/CfgDataCollection.h"
#include "game/ui/widgets/AnimationParams.h"
#include "game/ui/widgets/ButtonLayoutGroup.h"
#include "game/ui/widgets/CustomButton.h"
#include "game/ui/widgets/CustomScrollRect.h"
#include "game/ui/widgets/ElasticScrollRect.h"
#include "game/ui/widgets/ReverseHorizontalLayoutGroup.h"
#include "game/ui/widgets/ScaleInputField.h"
#include "game/ui/widgets/ScrollRectExtend.h"
#include "game/ui/widgets/UGUIEventTriggerMate.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// Counts the calls of PlaySound, which the tests read as the number of clicks that the button has
// accepted.
struct ClickingButton : CustomButton {
    int sounds = 0;
    void PlaySound() override { ++sounds; }
};

struct WidgetsTest : UiTest {
    template <class T = ClickingButton>
    T* AddControl(const Rect& area) {
        return Add<Image>("Control", canvas, area)->Object()->Add<T>();
    }
    static float ScaleOf(const Component* component) { return component->Object()->LocalScale().x; }

    /// Adds three children, each 100 high, in a view with a height of 120.
    template <class T>
    T* AddList() {
        // The content is 300 high in a view of 120, so it can scroll by 180. At y = -180 its upper
        // edge meets that of the view (-180 + 300 = 120), and child 0 is the topmost.
        auto* list = Add<Image>("List", canvas, {0, 0, 400, 120})->Object()->Add<T>();
        list->horizontal = false;
        list->content = Add("Content", &Rectangle::Of(*list), {0, -180, 400, 300});
        for (int i = 0; i < 3; ++i)
            Add("Child", list->content, {0, 200 - 100 * static_cast<float>(i), 400, 100})
                ->SetPivot({0.5f, 0.5f});
        // The pivot has moved to the middle of each row, so half the size is added to its position
        // to leave the row where it was put. For child 0, y goes from 200 to 250.
        for (const auto& child : list->content->Object()->Children()) {
            Rectangle* row = Rectangle::Of(child);
            row->SetAnchoredPosition(row->AnchoredPosition() + row->Size() / 2);
        }
        loop.Step(0);
        return list;
    }
    void Drag(const Vector2& from, const Vector2& to) { Press(from), Move(to), Release(to); }
};

TEST_F(WidgetsTest, ButtonsShrinkAndSpringBack) {
    const AnimationParams& params = CfgDataCollection::GetAnimationCfgData();
    // The two widths lie on either side of the limit: from 380 on, a button uses the scale for big
    // ones.
    const std::pair<float, float> cases[] = {{379, params.ButtonDownScale.x},
                                             {380, params.ButtonDownScale_Big.x}};
    for (const auto& [width, down] : cases) {
        const auto* button = AddControl({0, 0, width, 80});
        // The second round shows that the first left nothing behind, neither in the scale nor in
        // the count of sounds.
        for (int press = 1; press <= 2; ++press) {
            Press({50, 50});
            loop.Step(0.1f);
            EXPECT_FLOAT_EQ(ScaleOf(button), down);
            Release({50, 50});
            loop.Step(0.07f);
            EXPECT_GT(ScaleOf(button), 1) << "beyond its size";
            loop.Step(0.1f);
            EXPECT_FLOAT_EQ(ScaleOf(button), 1);
            EXPECT_EQ(button->sounds, press);
        }
    }
}

// With clickDetermine, a press that moves away early never shrinks the button, while one that
// rests for 0.15 s does.
TEST_F(WidgetsTest, ButtonsOnSomethingThatIsDraggedStayAsTheyAre) {
    auto* button = AddControl({0, 0, 200, 80});
    button->clickDetermine = true;
    Press({50, 50}), Move({62, 50});
    loop.Step(0.05f), loop.Step(0.1f);
    EXPECT_EQ(ScaleOf(button), 1);
    Release({62, 50});
    loop.Step(0.07f);
    EXPECT_EQ(ScaleOf(button), 1);

    Press({50, 50});
    loop.Step(0.05f), loop.Step(0.1f);
    EXPECT_LT(ScaleOf(button), 1);
    Move({150, 50});
    // No step follows, so the scale has to be reset by the release itself and not by an animation.
    Touch(InputKind::TouchUp, {160, 50});
    EXPECT_EQ(ScaleOf(button), 1) << "at once";
}

TEST_F(WidgetsTest, ButtonsSurviveLosingTheirPress) {
    auto* button = AddControl({0, 0, 200, 80});
    Press({50, 50});
    loop.Step(0.1f);
    // The release happens while the button is inactive. Its scale must nevertheless be 1 as soon
    // as it is active again, without a step.
    button->Object()->SetActive(false);
    Release({50, 50});
    button->Object()->SetActive(true);
    EXPECT_EQ(ScaleOf(button), 1);
    Press({50, 50});
    // The button is disabled between press and release, which must not count as a click. The count
    // of 0 also covers the press lost above.
    button->SetInteractable(false);
    Release({50, 50});
    EXPECT_EQ(button->sounds, 0);
    button->SetInteractable(true);
    Tap({50, 50});
    EXPECT_EQ(button->sounds, 1);
}

TEST_F(WidgetsTest, InputFieldsShrinkWhileTheyArePressed) {
    const auto* field = AddControl<ScaleInputField>({0, 0, 200, 80});
    Press({50, 50});
    loop.Step(0.06f);
    EXPECT_FLOAT_EQ(ScaleOf(field), 0.9f);
    Release({50, 50});
    loop.Step(0.1f);
    EXPECT_GT(ScaleOf(field), 1);
    loop.Step(0.1f);
    EXPECT_FLOAT_EQ(ScaleOf(field), 1);
}

TEST_F(WidgetsTest, TriggersTintWhatIsPressed) {
    auto* image = Add<Image>("Pad", canvas, {0, 0, 100, 100});
    auto* trigger = image->Object()->Add<EventTrigger>();
    trigger->entries.resize(2);
    trigger->entries[1].kind = TriggerKind::PointerUp;
    auto* mate = image->Object()->Add<UGUIEventTriggerMate>();
    mate->pressedColor = Color(1, 0, 0);
    loop.Step(0);
    Press({50, 50});
    EXPECT_EQ(image->Color(), mate->pressedColor);
    // Disabling the mate during a press must give the image its colour back at once.
    mate->SetEnabled(false);
    EXPECT_EQ(image->Color(), Color());
    // The trigger stays on the object without its mate, so a later press must no longer tint the
    // image.
    image->Object()->Remove(mate);
    Release({50, 50});
    Press({50, 50});
    EXPECT_EQ(image->Color(), Color());
}

TEST_F(WidgetsTest, ListsScrollToAnElement) {
    auto* list = AddList<ScrollView>();
    // Starts a linear move of 0.1 s and steps 0.2 s, so the position returned is the one at which
    // the move has ended.
    const auto scrollTo = [&](int child, const Vector2& offset) {
        ScrollRectExtend::Move2TargetPosition(list, Rectangle::Of(list->content->Object()->Child(child)),
                                              0.1f, offset, Ease::Linear);
        loop.Step(0), loop.Step(0.2f);
        return list->VerticalPosition();
    };
    // Position 1 is the top and 0 the bottom. Centring child 1, whose middle is at 150, puts the
    // view's lower edge at 150 - 60 = 90, and 90 / 180 = 0.5. An offset of 18 takes a tenth off.
    // Child 0 would need 190 / 180, which is limited to 1.
    EXPECT_FLOAT_EQ(scrollTo(1, {}), 0.5f);
    EXPECT_FLOAT_EQ(scrollTo(1, {}), 0.5f);
    EXPECT_FLOAT_EQ(scrollTo(1, {0, 18}), 0.4f);
    EXPECT_FLOAT_EQ(scrollTo(0, {}), 1) << "no farther than its end";
    EXPECT_EQ(list->content->AnchoredPosition().x, 0);

    ScrollRectExtend::Move2TargetPosition(list, Rectangle::Of(list->content->Object()->Child(2)), 1, {},
                                          Ease::Linear);
    // The drag begins while a move of one second is under way. Half a second later the list must
    // still be where the finger left it.
    Press({50, 20}), Move({50, 60}), Move({50, 61});
    const float dragged = list->VerticalPosition();
    loop.Step(0.5f);
    EXPECT_EQ(list->VerticalPosition(), dragged) << "the finger holds it";
}

TEST_F(WidgetsTest, ElasticListsComeToRestAtAChild) {
    auto* list = AddList<ElasticScrollRect>();
    std::vector<int> rests;
    list->OnEndDragIndex.Add([&](int index) { rests.push_back(index); });
    Drag({50, 10}, {50, 90});
    loop.Step(0), loop.Step(0.3f);
    EXPECT_FLOAT_EQ(list->VerticalPosition(), 0.5f);
    // The first drag rests with child 1 in the middle, at 0.5. With its content inactive, the list
    // still reports the end of a drag, but with the index -1.
    list->content->Object()->SetActive(false);
    Drag({50, 10}, {50, 30});
    EXPECT_THAT(rests, ElementsAre(1, -1));
}

TEST_F(WidgetsTest, TheBarsHandleIsSeenWhileTheListMoves) {
    auto* list = AddList<CustomScrollRect>();
    list->verticalBar = Add<ScrollBar>("Bar", canvas, {500, 0, 20, 120});
    auto* handle = Add<Image>("Handle", &Rectangle::Of(*list->verticalBar), {0, 0, 20, 20});
    list->verticalBar->handle = handle->Frame();
    // From is transparent and To opaque, so the alpha of the handle tells whether the bar is
    // hidden or shown.
    list->m_Color = {.From = Color(1, 1, 1, 0), .To = Color(1, 1, 1, 1)};
    Press({50, 10}), Move({50, 60});
    loop.Step(0.3f);
    EXPECT_EQ(handle->Color().a, 1);
    // After the release the list coasts on, and the handle has to stay visible as long as it is
    // this fast. The 50 steps below make 5 s, enough to come to rest and fade.
    Move({50, 100}), Release({50, 100});
    loop.Step(0.02f);
    EXPECT_GT(list->Velocity().Length(), 25);
    EXPECT_EQ(handle->Color().a, 1);
    for (int i = 0; i < 50; ++i) loop.Step(0.1f);
    EXPECT_EQ(handle->Color().a, 0);
    list->OnWheel(-1);
    for (int i = 0; i < 4; ++i) loop.Step(0.1f);
    EXPECT_EQ(handle->Color().a, 1);
    list->Object()->SetActive(false);
    EXPECT_EQ(handle->Color().a, 0) << "the page was closed meanwhile";
}

TEST_F(WidgetsTest, RowsKeepTheSizesOfTheirIcons) {
    auto* row = Add<ButtonLayoutGroup>("Row", canvas, {0, 0, 400, 100});
    row->SetAlignment(Alignment::Center);
    const auto addText = [&] {
        auto* text = Add<LayoutElement>("Text", &Rectangle::Of(*row), {0, 0, 10, 10});
        text->SetPreferredWidth(100);
        text->SetPreferredHeight(40);
        return &Rectangle::Of(*text);
    };
    const Rectangle* first = addText();
    auto* icon = Add<Image>("Icon", &Rectangle::Of(*row), {0, 0, 80, 80});
    const Rectangle* last = addText();
    loop.Step(0);
    // Two texts of 100, the icon of 80 and two gaps of 15 make 310. From the first text to the
    // last it is 100 + 15 + 80 + 15 = 210. The texts grow from 10 by 10 to their preferred size,
    // while the icon keeps its own.
    EXPECT_EQ(row->PreferredSize(LayoutAxis::Horizontal), 310);
    EXPECT_EQ(icon->Frame()->Size(), Vector2(80, 80));
    EXPECT_EQ(first->Size(), Vector2(100, 40));
    EXPECT_EQ(last->Object()->LocalPosition().x - first->Object()->LocalPosition().x, 210);
}

TEST_F(WidgetsTest, ReversedRowsBeginWithTheLastChild) {
    auto* row = Add<ReverseHorizontalLayoutGroup>("Row", canvas, {0, 0, 400, 100});
    // The children keep their widths of 50 and 70, so the last child takes 0 to 70 and the first
    // one begins at 70.
    row->SetControlsWidth(false);
    const auto* first = Add("First", &Rectangle::Of(*row), {0, 0, 50, 50});
    const auto* second = Add("Second", &Rectangle::Of(*row), {0, 0, 70, 50});
    loop.Step(0);
    EXPECT_EQ(second->AnchoredPosition().x, 0);
    EXPECT_EQ(first->AnchoredPosition().x, 70);
}

}  // namespace
