/*
 * Plays pointer and key input to the UI and checks which element gets it. The fixture puts an
 * image inside a parent whose Diary writes down the pointer events that arrive; tests press, move
 * and release at fixed points, then take the pages and compare them. Other tests ask HitTester
 * directly for the element at a point, after changing order, opacity, masks, cameras or
 * transforms. Destroyed objects and new cameras are given a frame by loop.Step before their effect
 * is checked.
 */
#include "engine/ui/Button.h"
#include "engine/ui/GroupOpacity.h"
#include "engine/ui/HitShape.h"
#include "engine/ui/InputField.h"
#include "engine/ui/KeyFinger.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/Selection.h"
#include "engine/ui/Slider.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// The Diary sits on the parent, so what it records of the image's touches has come up the
// hierarchy. The image covers 100 to 200 on both axes.
struct UiPointerTest : UiTest {
    UiPointerTest() {
        parent = Add("Parent", canvas, {0, 0, 500, 500});
        diary = parent->Object()->Add<Diary>();
        image = Add<Image>("Image", parent, {100, 100, 100, 100});
    }
    // Leaves an empty record behind, so each expectation sees just what happened since the last
    // call.
    std::vector<std::string> TakePages() { return std::exchange(diary->pages, {}); }

    Rectangle* parent;
    Diary* diary;
    Image* image;
};

}  // namespace

TEST_F(UiPointerTest, EventsGoUpToTheNearestHandlerInTheirOrder) {
    Tap({150, 150});
    EXPECT_THAT(TakePages(), ElementsAre("down", "up", "click"));
    Press({150, 150});
    // Five pixels from the press are too few to begin a drag, so no event comes.
    Move({155, 150});
    EXPECT_THAT(TakePages(), ElementsAre("down"));
    // Now 20 pixels away, the drag begins. The two moves and the release, which lies elsewhere
    // than the last move, make three drags, and no click follows although the release is over the
    // image.
    Move({170, 150});
    Move({170, 160});
    Release({150, 150});
    EXPECT_THAT(TakePages(), ElementsAre("begin drag", "drag", "drag", "drag", "end drag", "up"));
    Press({150, 150});
    // A cancelled touch ends with "up" but without a click.
    Touch(InputKind::TouchCancel, {150, 150});
    EXPECT_THAT(TakePages(), ElementsAre("down", "up"));
    // This point is inside the parent, which has nothing of its own to be hit.
    Tap({300, 300});
    EXPECT_THAT(TakePages(), ElementsAre());

    // A nearer handler takes the events, and the one on the parent gets none.
    auto* inner = image->Object()->Add<Diary>();
    Tap({150, 150});
    EXPECT_THAT(TakePages(), ElementsAre());
    EXPECT_THAT(inner->pages, ElementsAre("down", "up", "click"));
}

TEST_F(UiPointerTest, ATapSelectsThenClicksThenReachesEveryone) {
    auto* button = image->Object()->Add<Button>();
    std::vector<std::string> order;
    const auto write = [&](const char* what) {
        order.push_back(what + std::string(Selection::Current() == button->Object() ? " selected" : ""));
    };
    button->Clicked.Add([&] { write("click"); });
    canvas->Object()->Add<TapRecognizer>();
    auto* listener = canvas->Object()->Add<Diary>();
    GestureRecognizer::Happened.Add([&](Gesture*) { write("tap"); });
    Press({150, 150});
    // Written before the release, so the selection must come from the press already.
    write("pressed");
    Release({150, 150});
    EXPECT_THAT(order, ElementsAre("pressed selected", "click selected", "tap selected"));
    // The canvas is above the other handlers and hears just the tap, as the pointer events stopped
    // further down.
    EXPECT_THAT(listener->pages, ElementsAre("tap"));

    // A press beside all elements takes the selection away.
    Press({600, 300});
    EXPECT_EQ(Selection::Current(), nullptr);
    Selection::Set(button->Object());
    button->Object()->Destroy();
    loop.Step(0.1f);
    EXPECT_EQ(Selection::Current(), nullptr);
}

TEST_F(UiPointerTest, TouchesMeetTheForemostElementThatCatchesThem) {
    const auto hit = [](float x, float y) { return HitTester::Find({x, y}); };
    auto* over = Add<Image>("Over", parent, {150, 100, 100, 100});
    // An invisible colour doesn't keep an element from being hit.
    over->SetColor(Color::Clear);
    EXPECT_EQ(hit(100, 100), image);
    // The left edge belongs to an element, the right one doesn't: 100 hits the image and 99.9
    // misses it, while 250 = 150 + 100 misses the other.
    EXPECT_EQ(hit(99.9f, 150), nullptr);
    EXPECT_EQ(hit(170, 150), over);
    EXPECT_EQ(hit(250, 150), nullptr);
    EXPECT_THAT(HitTester::FindAll({170, 150}), ElementsAre(over, image));
    EXPECT_EQ(HitTester::Find({170, 150}, nullptr, 1 << 3), nullptr);

    over->SetCatchesInput(false);
    EXPECT_EQ(hit(170, 150), image);
    over->SetCatchesInput(true);
    // The first sibling lies behind the later ones, so the image comes to the front where both
    // overlap.
    over->Object()->SetFirst();
    EXPECT_EQ(hit(170, 150), image);
    over->Object()->SetLast();

    auto* group = over->Object()->Add<GroupOpacity>();
    // Opacity alone changes nothing for touches; only catchesInput lets them through to the image.
    group->SetOpacity(0);
    EXPECT_EQ(hit(170, 150), over);
    group->catchesInput = false;
    EXPECT_EQ(hit(170, 150), image);

    parent->Object()->Add<RectMask>();
    // The mask now ends at x = 160, so 165 misses although the image reaches to 200.
    parent->SetSizeDelta({160, 500});
    EXPECT_EQ(hit(150, 150), image);
    EXPECT_EQ(hit(165, 150), nullptr);
    canvas->Object()->Get<HitTester>()->SetEnabled(false);
    EXPECT_EQ(hit(150, 150), nullptr);
}

TEST_F(UiPointerTest, CanvasesBeforeACameraAreTouchedThroughIt) {
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->Object()->SetPosition({100, 50, -20});
    camera->Object()->SetAngles({0, 30, 0});
    auto* other = Rectangle::Create("Other");
    auto* sheet = other->Object()->Add<Canvas>();
    other->Object()->Add<HitTester>();
    sheet->SetMode(CanvasMode::Camera);
    sheet->SetCamera(camera);
    EXPECT_EQ(other->Size(), Vector2(1000, 500));
    auto* element = Add<Image>("Element", other, {600, 300, 50, 50});
    // Whatever the camera's place and angle, the sheet fills the screen, so the element's first
    // corner is projected back to its own 600, 300.
    const Vector3 corner = camera->WorldToScreen(element->Frame()->WorldCorners()[0]);
    EXPECT_NEAR(corner.x, 600, 0.1f);
    EXPECT_NEAR(corner.y, 300, 0.1f);
    EXPECT_EQ(HitTester::Find({625, 325}), element);
    EXPECT_EQ(HitTester::Find({655, 325}), nullptr);
    EXPECT_EQ(HitTester::Find({625, 325}, camera), element);
    // With a camera given, the image at this point isn't found, as its canvas doesn't belong to
    // that camera.
    EXPECT_EQ(HitTester::Find({150, 150}, camera), nullptr);
}

TEST_F(UiPointerTest, CamerasMayComeAndGoWhileTheUiIsTouched) {
    auto* other = Rectangle::Create("Other");
    auto* sheet = other->Object()->Add<Canvas>();
    other->Object()->Add<HitTester>();
    sheet->SetMode(CanvasMode::Camera);
    sheet->SetSortOrder(5);
    auto* slider = Add<Slider>("Slider", other, {600, 100, 200, 20});
    auto* track = slider->Object()->Add<Image>();
    slider->fill = Add("Fill", Rectangle::Of(slider->Object()), {0, 0, 0, 0});
    EXPECT_EQ(HitTester::Find({650, 110}), track);

    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->isMain = true;
    // Once there is a main camera, the sheet lies behind this canvas in spite of its higher sort
    // order.
    auto* over = Add<Image>("Over", canvas, {600, 100, 10, 20});
    loop.Step(0.1f);
    EXPECT_EQ(HitTester::Find({605, 110}), over);
    Press({650, 110});
    // The slider spans 600 to 800, so 650 gives 50 / 200 = 0.25, and 700 below gives 0.5.
    EXPECT_NEAR(slider->Value(), 0.25f, 0.01f);
    // The camera goes while the slider is held, and the drag must go on without it.
    camera->Object()->Destroy();
    loop.Step(0.1f);
    Move({700, 110});
    EXPECT_NEAR(slider->Value(), 0.5f, 0.01f);
}

TEST_F(UiPointerTest, TurnedAndShrunkElementsAreTouchedWhereTheyAreSeen) {
    SceneObject* object = image->Object();
    const auto hit = [](float x) { return HitTester::Find({x, 150}) != nullptr; };
    object->SetLocalAngles({0, 60, 0});  // this makes it look half as wide
    // The image turns about its left edge and, as cos 60° = 0.5, seems to cover 100 to 150.
    EXPECT_TRUE(hit(140));
    EXPECT_FALSE(hit(160));
    // Seen from behind it covers 0 to 100, and still catches touches.
    object->SetLocalAngles({0, 180, 0});
    EXPECT_TRUE(hit(50));
    EXPECT_FALSE(hit(150));
    object->SetLocalAngles({});
    // A depth of zero does no harm to a flat element.
    object->SetLocalScale({0.5f, 1, 0});
    EXPECT_TRUE(hit(140));
    EXPECT_FALSE(hit(160));
    // With no size left it can't be hit anywhere, not even at its pivot, 100, 100.
    object->SetLocalScale({});
    EXPECT_EQ(HitTester::Find({50, 50}), nullptr);
    EXPECT_EQ(HitTester::Find({100, 100}), nullptr);
}

TEST_F(UiPointerTest, APolygonTellsWhetherItIsMet) {
    auto* shape = image->Object()->Add<HitShape>();
    // Points count from the image's corner, so the triangle covers x + y up to 100 there: 10 + 10
    // is inside, 90 + 90 is outside, and x = -10 is beside it.
    shape->points = {{0, 0}, {100, 0}, {0, 100}};
    EXPECT_TRUE(shape->Contains({110, 110}));
    EXPECT_FALSE(shape->Contains({190, 190}));
    EXPECT_FALSE(shape->Contains({90, 110}));
}

TEST_F(UiPointerTest, KeysStandInForFingers) {
    const auto give = [](SceneObject* object, const char* key, const Vector2& stroke) {
        auto* finger = object->Add<KeyFinger>();
        finger->key = key, finger->stroke = stroke;
        return finger;
    };
    auto* diary = image->Object()->Add<Diary>();
    auto* space = give(image->Object(), "Space", {});
    give(Rectangle::Create("Stroke", image->Object())->Object(), "L", {300, 0});
    const auto feed = [&](InputKind kind, const char* key) {
        Input::Feed({.kind = kind, .text = key});
        // Ten frames give a finger the time to go its whole stroke before the record is taken.
        for (int i = 0; i < 10; ++i) loop.Step(0.02f);
        return std::exchange(diary->pages, {});
    };
    EXPECT_THAT(feed(InputKind::KeyDown, "Space"), ElementsAre("down"));
    const Vector2 middle = Input::Touches().at(0).position;
    EXPECT_THAT(feed(InputKind::KeyDown, "L"), ElementsAre());  // its strokes begin where nothing lies
    // With the image out of the way the stroke finds its start free, and a second finger joins the
    // one that Space holds down.
    image->SetCatchesInput(false);
    feed(InputKind::KeyDown, "L");
    ASSERT_EQ(Input::Touches().size(), 2u);
    EXPECT_EQ(Input::Touches()[1].position, middle + Vector2(300, 0));
    image->SetCatchesInput(true);
    feed(InputKind::KeyUp, "L");
    EXPECT_THAT(feed(InputKind::KeyUp, "Space"), ElementsAre("up", "click"));
    EXPECT_TRUE(Input::Touches().empty());

    // The result is dropped, but taking it empties the diary, so "down" doesn't show up in the
    // next expectation.
    feed(InputKind::KeyDown, "Space");
    space->SetEnabled(false);
    EXPECT_THAT(feed(InputKind::KeyUp, "Space"), ElementsAre("up"));  // taken back, so it is no click
    EXPECT_THAT(feed(InputKind::KeyDown, "Space"), ElementsAre());
    space->SetEnabled(true);
    // This covers the whole screen, and a key can't reach what a finger couldn't.
    auto* page = Add<Image>("Page", canvas, {0, 0, 1000, 500});
    EXPECT_THAT(feed(InputKind::KeyDown, "Space"), ElementsAre());
    page->Object()->SetActive(false);

    auto* field = Add<InputField>("Field", canvas, {0, 0, 10, 10});
    // While a field is selected, keys belong to the typing and move no finger.
    Selection::Set(field->Object());
    EXPECT_THAT(feed(InputKind::KeyDown, "Space"), ElementsAre());
    space->otherKey = "Escape";
    field->SetText("a");
    EXPECT_THAT(feed(InputKind::KeyDown, "Escape"), ElementsAre());  // ends the typing
    field->SetText("");
    field->BeginEditing();
    EXPECT_THAT(feed(InputKind::KeyDown, "Escape"), ElementsAre("down"));  // nothing was typed
    EXPECT_THAT(feed(InputKind::KeyUp, "Escape"), ElementsAre("up", "click"));
    field->EndEditing();
    EXPECT_THAT(feed(InputKind::KeyDown, "Space"), ElementsAre("down"));
}

TEST_F(UiPointerTest, ThePlayerHasWhatHeUsedLast) {
    EXPECT_TRUE(Input::HasKeyboard());  // as usual on a desktop
    Touch(InputKind::TouchDown, {150, 150}, 1);
    EXPECT_FALSE(Input::HasKeyboard());
    // Neither tilting nor Escape tells of a keyboard, so the touch before them still decides.
    Touch(InputKind::Tilt, {});
    Key("Escape");  // the back key of phones
    loop.Step(0.1f);
    EXPECT_FALSE(Input::HasKeyboard());
    image->Object()->Add<KeyFinger>()->key = "Space";
    Key("Space");
    loop.Step(0.1f);
    EXPECT_TRUE(Input::HasKeyboard());
    Touch(InputKind::TouchUp, {150, 150}, 1);
    Tap({150, 150});  // with the mouse
    EXPECT_TRUE(Input::HasKeyboard());
}
