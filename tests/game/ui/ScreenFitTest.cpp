/*
 * Checks the widgets that fit the interface to screens of various shapes: notch padding, canvas
 * scaling, conversion of places, offsets by proportion and backgrounds. Tests set a size for the
 * simulated screen, let one frame run so that the widgets notice it, and then measure rectangles.
 * Elements are set up while inactive, because the widgets read their settings when they start.
 * Screen size and orientation are shared by everything in a test, so the order of the changes
 * matters.
 */
#include "game/ui/widgets/AspectAdapters.h"
#include "game/ui/widgets/Backgrounds.h"
#include "game/ui/widgets/CanvasPadding.h"
#include "game/ui/widgets/CanvasPaddingHelper.h"
#include "game/ui/widgets/CanvasScalerController.h"
#include "game/ui/widgets/FingerRect.h"
#include "game/ui/widgets/ScreenHelper.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using Sides = CanvasPadding::Sides;

namespace {

// A scoped enum has no such operator of its own; the sides are bits, so they are joined as
// integers.
constexpr Sides operator|(Sides a, Sides b) {
    return static_cast<Sides>(static_cast<int>(a) | static_cast<int>(b));
}

struct ScreenFit : UiTest {
    /// Adds an element that fills the canvas. `setUp` runs before its components start.
    template <class T, class SetUp>
    T* Add(SetUp setUp) {
        auto* frame = Rectangle::Create("Element", canvas->Object());
        frame->Object()->SetActive(false);
        // Stretched anchors with no extra size make the element fill the canvas, so any gap
        // measured later comes from the component.
        frame->SetAnchors({0, 0}, {1, 1});
        frame->SetSizeDelta({0, 0});
        T* component = frame->Object()->template Add<T>();
        setUp(*component);
        frame->Object()->SetActive(true);
        loop.Step(0);
        return component;
    }

    void Resize(int width, int height) {
        Screen::SetSize(width, height);
        // A step without time lets the widgets react to the new size while timers stay where they
        // are.
        loop.Step(0);
    }
    /// The space of the canvas that stays free beside the element.
    Padding FreeSides(const CanvasPadding* element) {
        // Corner 0 is the lower left and corner 2 the upper right. A negative result means that
        // the element sticks out on that side.
        const auto own = Rectangle::Of(*element).WorldCorners(), all = canvas->WorldCorners();
        return {.left = Round(own[0].x - all[0].x),
                .right = Round(all[2].x - own[2].x),
                .top = Round(all[2].y - own[2].y),
                .bottom = Round(own[0].y - all[0].y)};
    }
};

TEST_F(ScreenFit, ElementsKeepClearOfTheNotch) {
    struct Case {
        const char* id;
        Sides sides;
        CanvasPadding::PosMoveMode how;
        Padding expected, turned;
    };
    const auto inside = CanvasPadding::PosMoveMode::Anchor, moved = CanvasPadding::PosMoveMode::Position;
    // Anchor mode shrinks the element, leaving room only on the padded sides. Position mode moves
    // it whole: 28 free units below cost 28 above, hence -28. With the orientation in use,
    // "Avatar" keeps clear only on the notch's side, even if both sides are chosen. An id without
    // an entry gets no padding.
    const Case cases[] = {
        {"Main", Sides::Left | Sides::Right | Sides::Bottom, inside, {85, 85, 0, 38}, {85, 85, 0, 38}},
        {"Avatar", Sides::Left, inside, {85, 0, 0, 0}, {0, 85, 0, 0}},
        {"Avatar", Sides::Left | Sides::Right, inside, {85, 0, 0, 0}, {0, 85, 0, 0}},
        {"Status", Sides::Bottom, moved, {0, 0, -28, 28}, {0, 0, -28, 28}},
        {"Unknown", Sides::Left, inside, {}, {}},
    };
    const auto add = [&](const Case& each) {
        return Add<CanvasPadding>([&](CanvasPadding& padding) {
            padding.id = each.id;
            padding.mode = each.sides;
            padding.posMoveMode = each.how;
            padding.useDeviceOrientation = true;
        });
    };
    Resize(2436, 1125);
    EXPECT_EQ(FreeSides(add(cases[0])), Padding()) << "on other devices";
    CanvasPaddingHelper::SimulateIOS();
    for (const Case& each : cases) {
        Screen::SetOrientation(ScreenOrientation::LandscapeLeft);
        const CanvasPadding* element = add(each);
        EXPECT_EQ(FreeSides(element), each.expected) << each.id;
        // Portrait comes second on purpose: it is no landscape side, so the padding of the turn
        // before it has to stay.
        for (const auto way : {ScreenOrientation::LandscapeRight, ScreenOrientation::Portrait}) {
            Screen::SetOrientation(way);
            loop.Step(0);
            EXPECT_EQ(FreeSides(element), each.turned) << each.id;
        }
        Screen::SetOrientation(ScreenOrientation::LandscapeLeft);
        loop.Step(0);
        // Turning back gives the first result again, so paddings replace each other and do not add
        // up.
        EXPECT_EQ(FreeSides(element), each.expected) << each.id;
    }
    // The device is still simulated, but this width is not that of a screen with a notch.
    Resize(2400, 1125);
    EXPECT_EQ(FreeSides(add(cases[0])), Padding()) << "without a notch";
}

TEST_F(ScreenFit, CanvasHoldsTheReferenceSizeOnEveryScreen) {
    canvas->Object()->Add<CanvasScaler>();
    canvas->Object()->Add<CanvasScalerController>();
    struct Case {
        int width, height;
        Vector2 canvas;
    };
    // The reference is 1920 x 1080 and neither side may fall below it. A narrower screen keeps the
    // width: 1536 * 1920 / 2048 = 1440. A wider one keeps the height: 2436 * 1080 / 1125 =
    // 2338.56, rounded to 2339.
    const Case cases[] = {{1280, 720, {1920, 1080}},
                          {2048, 1536, {1920, 1440}},
                          {2160, 1080, {2160, 1080}},
                          {2436, 1125, {2339, 1080}}};
    for (const Case& each : cases) {
        Resize(each.width, each.height);
        EXPECT_EQ(Vector2(CanvasScalerController::ActiveWidth(), CanvasScalerController::ActiveHeight()),
                  each.canvas);
        loop.Step(0);
        // The canvas itself is not rounded, so it may differ by a fraction of a unit.
        EXPECT_LT(Vector2::Distance(canvas->Size(), each.canvas), 1);
    }
}

TEST_F(ScreenFit, PlacesOnTheScreenAreConverted) {
    canvas->Object()->Add<CanvasScaler>();
    Resize(960, 540);
    auto* helper = SceneObject::Create("Helper", canvas->Object())->Add<ScreenHelper>();
    // The canvas is twice the screen's size and has its origin in the middle: (960 - 480) * 2 =
    // 960 and (270 - 270) * 2 = 0.
    EXPECT_EQ(helper->ScreenToUISpace({960, 270}), Vector2(960, 0));
    EXPECT_EQ(helper->UIToScreenSpace({960, 0}), Vector2(960, 270));
    // View places run from 0 to 1: (0.25 - 0.5) * 1920 = -480 and (1 - 0.5) * 1080 = 540.
    EXPECT_EQ(helper->ViewToUISpace({0.25f, 1}), Vector2(-480, 540));
    Resize(1920, 1080);
    // Still within the second, so the old scale is returned although the screen has already
    // changed; the next step crosses it.
    loop.Step(0.9f);
    EXPECT_FLOAT_EQ(helper->ScreenToUIScale(), 2) << "measured once a second";
    loop.Step(0.2f);
    EXPECT_FLOAT_EQ(helper->ScreenToUIScale(), 1);

    auto* fingers = SceneObject::Create("Fingers")->Add<FingerRect>();
    // Places count from the lower left of the 1920 x 1080 screen. The left border at 100 belongs
    // to the area, the upper one at 1080 - 80 = 1000 does not.
    fingers->Padding = {.left = 100, .top = 80};
    EXPECT_FALSE(fingers->Contains({99.9f, 500}));
    EXPECT_TRUE(fingers->Contains({100, 0}));
    EXPECT_FALSE(fingers->Contains({100, 1000}));
}

TEST_F(ScreenFit, ElementsMoveAndGrowByTheScreensProportions) {
    const std::vector<float> splits{1.5f, 2};
    // The proportions are 1.33, 1.78 and 2. A value equal to a split belongs to the band above it,
    // so 2 falls into band 2.
    const std::pair<Vector2, int> screens[] = {{{1024, 768}, 0}, {{1920, 1080}, 1}, {{2000, 1000}, 2}};
    for (const auto& [size, band] : screens) {
        Resize(static_cast<int>(size.x), static_cast<int>(size.y));
        const auto* mover = Add<UIOffsetPosAdapter>([&](UIOffsetPosAdapter& adapter) {
            adapter.splitAspects = splits;
            adapter.offsets = {{0, 5}, {1, 5}, {2, 5}};
        });
        EXPECT_EQ(Rectangle::Of(*mover).AnchoredPosition(), Vector2(static_cast<float>(band), 5));
        const auto* scaler = Add<UIOffsetScaleAdapter>([&](UIOffsetScaleAdapter& adapter) {
            adapter.splitAspects = splits;
            // Two splits make three bands and need three scales. With only two, the element is
            // left as it is on all screens, even where a scale of 2 is at hand.
            adapter.scales = {1, 2};
        });
        EXPECT_EQ(scaler->Object()->LocalScale(), Vector3::One) << "one is missing";
        const auto* item = Add<UIItemScreenPosAdapter>([](UIItemScreenPosAdapter& adapter) {
            adapter.checkType = UIItemScreenPosAdapter::CHECK_TYPE::BETWEEN;
            adapter.condA = 1.7f;
            // The upper end is excluded: 1.78 lies between the two, while the screen with exactly
            // 2 gets no offset.
            adapter.condB = 2;
            adapter.adaptOffset = {0, 7, 0};
        });
        EXPECT_EQ(Rectangle::Of(*item).AnchoredPosition().y, band == 1 ? 7 : 0);
    }
    const auto* twice = Add<ScreenAspectAdapter>([](ScreenAspectAdapter& adapter) {
        using Check = ScreenAspectAdapterCondition::CheckType;
        // The screen is still 2000 x 1000 from the last round. The first condition holds since 2 >
        // 1.5, the second does not, and the third matches its reference of 2. Its relative values
        // build on position 0 and scale 1, giving (3, 1, 1) and 2.
        adapter.conditions = {{.reference = 1.5f, .checkType = Check::GREATER_THAN_REFERENCE},
                              {.reference = 1.5f, .checkType = Check::LESS_THAN_REFERENCE},
                              {.reference = 2,
                               .position = {3, 1, 1},
                               .isRelativePosition = true,
                               .scale = {2, 2, 2},
                               .isRelativeScale = true}};
    });
    EXPECT_EQ(twice->Object()->LocalPosition(), Vector3(3, 1, 1));
    EXPECT_EQ(twice->Object()->LocalScale(), Vector3(2, 2, 2));
}

TEST_F(ScreenFit, BackgroundsCoverTheScreen) {
    Resize(2048, 1536);
    auto* flat = Add<UGUIBackgroundSizeAdapter>([](UGUIBackgroundSizeAdapter& adapter) {
        adapter.rect = Rectangle::Create("Sky", adapter.Object());
        adapter.originalSize = {2048, 1024};
    });
    // The picture keeps its shape of 2 : 1. At 1920 units of width this screen is 1440 high, so
    // the picture becomes 2 * 1440 = 2880 wide and covers it with room to spare.
    EXPECT_EQ(flat->rect->SizeDelta(), Vector2(2880, 1440));

    auto* eye = SceneObject::Create("Eye")->Add<Camera>();
    eye->fieldOfView = 90;
    auto* wall = SceneObject::Create("Wall", eye->Object())->Add<BackgroundPosition>();
    wall->backgroundSize = {400, 400};
    wall->camera3d = eye;
    loop.Step(0);
    // At 90 degrees the camera sees a height of twice the distance, and on this 4 : 3 screen a
    // width of 8 / 3 of it. A wall of 400 is high enough up to 200 but wide enough only up to 400
    // * 3 / 8 = 150, so the smaller distance counts.
    EXPECT_NEAR(wall->Object()->LocalPosition().z, 150, 0.01f);
}

}  // namespace
