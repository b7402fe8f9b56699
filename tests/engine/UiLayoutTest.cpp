/*
 * Checks where rectangles end up: by their anchors, by the scale of their canvas, and by rows,
 * columns, grids and fitters that place their children. Tests build a small tree below the
 * fixture's canvas, run a frame so that the layout pass happens, and compare places measured from
 * the parent's left bottom corner. The later tests disturb a pass while it runs, by new marks or
 * by destroyed elements, and check that the following frames still come out right.
 */
#include "engine/scene/Instantiate.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LineLayout.h"
#include "engine/ui/MeshEffect.h"
#include "engine/ui/SizeFitter.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using testing::ElementsAre;

namespace {

/// The element's place in the parent's units, from its left bottom corner.
Rect PlaceOf(const Rectangle& rectangle) {
    // The local position is that of the pivot, and both local rectangles are measured from their
    // own pivots. With central pivots, an element 100 wide at 10 in a parent 1000 wide starts at
    // 10 - 50 + 500 = 460.
    const Vector3 corner = rectangle.Object()->LocalPosition();
    const Rect own = rectangle.LocalRect(), parent = rectangle.Parent()->LocalRect();
    return {corner.x + own.x - parent.x, corner.y + own.y - parent.y, own.width, own.height};
}

struct UiLayoutTest : UiTest {
    template <class Group>
    Group* AddGroup(const Vector2& size) {
        return Add<Group>("Group", canvas, {0, 0, size.x, size.y});
    }
    // The three numbers concern the width only; the preferred height is 20 for each child, which
    // gives columns a known height.
    static Rectangle* AddChild(LayoutGroup* group, float minimum, float preferred, float flexible) {
        auto* child = Rectangle::Create("Child", group->Object());
        auto* element = child->Object()->Add<LayoutElement>();
        element->SetMinimumWidth(minimum);
        element->SetPreferredWidth(preferred);
        element->SetFlexibleWidth(flexible);
        element->SetPreferredHeight(20);
        return child;
    }
};

}  // namespace

TEST_F(UiLayoutTest, ARectangleHangsOnItsAnchors) {
    struct Case {
        Vector2 anchorMin, anchorMax, pivot, position, sizeDelta;
        Rect expected;
    };
    // Where the anchors lie apart, the size delta is added to the span between them: 1000 - 20 =
    // 980 in the second case. Where they meet, it is the size itself, and the third case starts at
    // 1000 - 5 - 30 = 965.
    const Case cases[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {10, 20}, {100, 50}, {460, 245, 100, 50}},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {-20, -40}, {10, 20, 980, 460}},
        {{1, 1}, {1, 1}, {1, 1}, {-5, -5}, {30, 30}, {965, 465, 30, 30}},
        {{0, 0.5f}, {0.5f, 0.5f}, {0, 0}, {0, 0}, {0, 10}, {0, 250, 500, 10}},
    };
    for (const Case& each : cases) {
        auto* rectangle = Rectangle::Create("Element", canvas->Object());
        rectangle->SetAnchors(each.anchorMin, each.anchorMax);
        rectangle->SetPivot(each.pivot);
        rectangle->SetAnchoredPosition(each.position);
        rectangle->SetSizeDelta(each.sizeDelta);
        EXPECT_EQ(PlaceOf(*rectangle), each.expected);
        const auto corners = rectangle->WorldCorners();
        EXPECT_EQ(corners[0], Vector3(each.expected.x, each.expected.y, 0));
        EXPECT_EQ(corners[2], Vector3(each.expected.Right(), each.expected.Top(), 0));

        // Raising the lower offset by 6 and lowering the upper one by 2 takes 8 from the height,
        // while the left edge moves by 4.
        rectangle->SetOffsetMin(rectangle->OffsetMin() + Vector2(4, 6));
        rectangle->SetOffsetMax(rectangle->OffsetMax() - Vector2(1, 2));
        const Rect smaller = PlaceOf(*rectangle);
        EXPECT_FLOAT_EQ(smaller.x, each.expected.x + 4);
        EXPECT_FLOAT_EQ(smaller.height, each.expected.height - 8);
        rectangle->SetSize(LayoutAxis::Horizontal, 77);
        EXPECT_FLOAT_EQ(rectangle->Width(), 77);
        // A new size must come from the size delta alone, even where the anchors stretch the
        // element.
        EXPECT_EQ(rectangle->AnchorMax(), each.anchorMax);
    }
}

TEST_F(UiLayoutTest, ACopyLiesWhereItWasWanted) {
    auto* original = Rectangle::Create("Toast");
    // The anchors lie in a corner away from the left bottom, so a position wrongly taken as an
    // offset from them would show.
    original->SetAnchors({0, 1}, {0, 1});
    const SceneObject* copy =
        Instantiate(original->Object(), Vector3(300, 200, 0), Quaternion::Identity, canvas->Object());
    EXPECT_EQ(copy->Position(), Vector3(300, 200, 0));
}

TEST_F(UiLayoutTest, ACanvasKeepsItsReferenceSizeOnEveryScreen) {
    struct Case {
        int width, height;
        float match;
        Vector2 expected;
    };
    auto* scaler = canvas->Object()->Add<CanvasScaler>();
    // A match of 0 keeps the width of 1920, and 1 keeps the height of 1080. A screen of 2048 x
    // 1536 has the scale 2048 / 1920, so its height is 1536 / 1.0667 = 1440 units.
    for (const Case& each : {Case{1920, 1080, 0, {1920, 1080}}, Case{2048, 1536, 0, {1920, 1440}},
                             Case{2160, 1080, 1, {2160, 1080}}, Case{1280, 720, 1, {1920, 1080}}}) {
        Screen::SetSize(each.width, each.height);
        scaler->SetMatch(each.match);
        EXPECT_LT(Vector2::Distance(canvas->Size(), each.expected), 0.001f);
        // The units change, but in the world the canvas still covers the screen pixel by pixel. No
        // frame runs before these checks, so the new size has to be there at once.
        EXPECT_EQ(canvas->WorldCorners()[2],
                  Vector3(static_cast<float>(each.width), static_cast<float>(each.height), 0));
    }
}

TEST_F(UiLayoutTest, ACanvasBelowAnotherIsPartOfIt) {
    auto* outer = canvas->Object()->Get<Canvas>();
    auto* other = Rectangle::Create("Other");
    auto* inner = other->Object()->Add<Canvas>();
    Add<Image>("Image", other, {0, 0, 10, 10});
    // Runs a frame before counting, as the draws are gathered anew after the parent has changed.
    const auto draws = [&] {
        loop.Step(0.1f);
        return std::array{outer->UiDraws().size(), inner->UiDraws().size()};
    };
    EXPECT_THAT(draws(), ElementsAre(0, 1));
    other->Object()->SetParent(canvas->Object());
    // Below another canvas the inner one draws nothing itself; its image goes to the outer canvas,
    // and comes back when the parent is taken away.
    EXPECT_THAT(draws(), ElementsAre(1, 0));
    other->Object()->SetParent(nullptr);
    EXPECT_THAT(draws(), ElementsAre(0, 1));
}

TEST_F(UiLayoutTest, ARowSharesItsWidth) {
    struct Case {
        float width;
        std::vector<LayoutSizes> children;
        Alignment alignment;
        std::vector<float> starts, widths;
    };
    // In the second case 380 units lie inside the padding and 190 are needed, so alignment to the
    // right moves the start from 10 to 200. In the third, the spare 180 units are shared 1:3,
    // which adds 45 and 135 to the preferred widths and leaves nothing to align.
    const Case cases[] = {
        {330, {{0, 100, 0}, {0, 80, 0}, {0, 100, 0}}, Alignment::TopLeft, {10, 120, 210}, {100, 80, 100}},
        {400, {{0, 100, 0}, {0, 80, 0}}, Alignment::TopRight, {200, 310}, {100, 80}},
        {400, {{0, 100, 1}, {0, 90, 3}}, Alignment::TopRight, {10, 165}, {145, 225}},
        {180, {{40, 100, 0}, {100, 140, 0}}, Alignment::TopLeft, {10, 63.6f}, {49.6f, 106.4f}},
    };
    for (const Case& each : cases) {
        auto* row = AddGroup<RowLayout>({each.width, 100});
        row->SetPadding({10, 10, 0, 0});
        row->SetSpacing(10);
        // The last case is too narrow for the preferred widths. Of the 156 units left for
        // children, 140 are the minimum, and the other 16 cover 0.16 of the way to the preferred
        // 240: 40 + 0.16 * 60 = 49.6 and 100 + 0.16 * 40 = 106.4. It is picked by its place in the
        // array, so the order of the cases matters.
        if (&each == &cases[3]) row->SetSpacing(4);
        row->SetAlignment(each.alignment);
        std::vector<Rectangle*> children;
        for (const LayoutSizes& sizes : each.children)
            children.push_back(AddChild(row, sizes.minimum, sizes.preferred, sizes.flexible));
        loop.Step(0.1f);
        for (size_t i = 0; i < children.size(); ++i) {
            EXPECT_NEAR(PlaceOf(*children[i]).x, each.starts[i], 0.01f) << i;
            EXPECT_NEAR(children[i]->Width(), each.widths[i], 0.01f) << i;
        }
    }
}

TEST_F(UiLayoutTest, ChildrenThatKeepTheirSizesLieInTheirShares) {
    auto* row = AddGroup<RowLayout>({400, 50});
    row->SetControlsWidth(false);
    row->SetExpandsWidth(true);
    row->SetAlignment(Alignment::Top);
    const Rectangle* children[] = {Rectangle::Create("A", row->Object()),
                                   Rectangle::Create("B", row->Object())};
    loop.Step(0.1f);
    // Each child has a share of 200 and keeps its width of 100 in the middle of it, hence 50 and
    // 250. The height is still controlled, and as nothing asks for any, it becomes 0 at the top
    // edge.
    EXPECT_EQ(PlaceOf(*children[0]), (Rect{50, 50, 100, 0}));
    EXPECT_EQ(PlaceOf(*children[1]), (Rect{250, 50, 100, 0}));
}

TEST_F(UiLayoutTest, AGridFillsRowsFromTheTop) {
    // Three cells of 70 with two gaps of 10 fill the width of 230 exactly.
    auto* grid = AddGroup<GridLayout>({230, 200});
    grid->SetCellSize({70, 40});
    grid->SetSpacing({10, 5});
    std::vector<Rectangle*> cells;
    for (int i = 0; i < 4; ++i) cells.push_back(Rectangle::Create("Cell", grid->Object()));
    cells[1]->Object()->SetActive(false);
    loop.Step(0.1f);
    // The inactive cell takes no place, so the last one is third in the top row: x is 2 * 80, and
    // y is 200 - 40.
    EXPECT_EQ(PlaceOf(*cells[3]), (Rect{160, 160, 70, 40}));
    cells[1]->Object()->SetActive(true);
    loop.Step(0.1f);
    // Now it is the fourth and opens the second row, at 200 - 40 - 5 - 40 = 115.
    EXPECT_EQ(PlaceOf(*cells[3]), (Rect{0, 115, 70, 40}));
    grid->SetColumns(2);
    // The order of the children decides the cells, so the first one moves to the end: second row,
    // second column.
    cells[0]->Object()->SetLast();
    loop.Step(0.1f);
    EXPECT_EQ(PlaceOf(*cells[0]), (Rect{80, 115, 70, 40}));
}

TEST_F(UiLayoutTest, WrappedTextsMakeTheirColumnGrow) {
    auto* column = AddGroup<ColumnLayout>({200, 10});
    column->SetExpandsWidth(true);
    // The height of 10 is only a start; the fitter replaces it with what the label needs.
    column->Object()->Add<SizeFitter>()->SetVerticalFit(FitMode::PreferredSize);
    auto* label = Rectangle::Create("Label", column->Object())->Object()->Add<Label>();
    label->SetText("one line");
    loop.Step(0.1f);
    const float line = label->Measure("one line").y;
    EXPECT_FLOAT_EQ(Rectangle::Of(*column).Height(), line);
    label->SetText("a text that needs more than one line here");
    loop.Step(0.1f);
    // The lines can be counted only once the width is known, so widths have to be settled before
    // heights within the same pass.
    EXPECT_GE(Rectangle::Of(*column).Height(), 2 * line);
    EXPECT_FLOAT_EQ(label->Frame()->Width(), 200);

    label->SetText("short");
    // Does the layout at once, so the new height can be read without a frame.
    Layout::RebuildNow(Rectangle::Of(*column));
    EXPECT_FLOAT_EQ(Rectangle::Of(*column).Height(), line);
}

namespace {
/// Changes its content while it is placed.
class Restless : public ColumnLayout {
public:
    int passes = 0;
    void Place(LayoutAxis axis) override {
        ColumnLayout::Place(axis);
        // A pass places both axes, but the count goes up only for the vertical one. The spacing
        // changes in the first two passes and not in the third, so the marks come to an end.
        if (axis == LayoutAxis::Vertical && ++passes < 3) SetSpacing(Spacing() + 1);
        EXPECT_TRUE(Layout::IsRunning());
    }
};
}  // namespace

TEST_F(UiLayoutTest, AMarkMadeDuringThePassWaitsForTheNextFrame) {
    auto* group = AddGroup<Restless>({100, 100});
    // One pass a frame: the first two each leave a mark for the next, the third leaves none, and
    // so the fourth frame adds nothing. Handling the marks at once would show 3 after the first
    // frame.
    for (int expected : {1, 2, 3, 3}) {
        loop.Step(0.1f);
        EXPECT_EQ(group->passes, expected);
    }
    EXPECT_FALSE(Layout::IsRunning());
}

TEST_F(UiLayoutTest, NestedFittersFitInTheirFirstFrame) {
    auto* outer = AddGroup<ColumnLayout>({200, 10});
    // The outer column takes its children's heights as they are, so the inner fitter must have set
    // its own before the outer one adds them up.
    outer->SetControlsHeight(false);
    outer->Object()->Add<SizeFitter>()->SetVerticalFit(FitMode::PreferredSize);
    auto* inner = Rectangle::Create("Inner", outer->Object())->Object()->Add<ColumnLayout>();
    inner->Object()->Add<SizeFitter>()->SetVerticalFit(FitMode::PreferredSize);
    AddChild(inner, 0, 10, 0);
    AddChild(inner, 0, 10, 0);
    auto* last = Rectangle::Create("Last", outer->Object());
    loop.Step(0.1f);
    // The inner column needs 2 * 20 = 40, and the last child keeps its initial height of 100.
    // Being the lowest, it ends at the bottom, which would fail if the outer height were a frame
    // late.
    EXPECT_FLOAT_EQ(Rectangle::Of(*outer).Height(), 140);
    EXPECT_FLOAT_EQ(PlaceOf(*last).y, 0);
}

namespace {
/// Destroys the element next to it while it is drawn.
class Greedy : public MeshEffect {
public:
    Ref<SceneObject> neighbour;
    void ModifyMesh(MeshBuilder&) override {
        // Destroys at once instead of at the end of the frame, so the element vanishes in the
        // middle of the refresh. The check keeps later rebuilds from destroying it again.
        if (neighbour) neighbour->DestroyNow();
    }
};
}  // namespace

TEST_F(UiLayoutTest, ElementsMayGoWhileThePageIsRefreshed) {
    auto* greedy = Add<Image>("Greedy", canvas, {0, 0, 10, 10})->Object()->Add<Greedy>();
    greedy->neighbour = Add<Image>("Neighbour", canvas, {0, 0, 10, 10})->Object();
    auto* group = AddGroup<RowLayout>({100, 100});
    // The row loses its rectangle before its first frame, so the layout pass meets a group that
    // has nothing to be placed in.
    group->Object()->Remove(&Rectangle::Of(*group));
    for (int i = 0; i < 3; ++i) loop.Step(0.1f);
    // Only the image with the effect is left to draw; the further frames would show whether
    // something still held on to the destroyed one.
    EXPECT_EQ(canvas->Object()->Get<Canvas>()->UiDraws().size(), 1u);
}
