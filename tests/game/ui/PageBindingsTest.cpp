/*
 * Checks the bindings that carry values of a page's model into images, rectangles, layouts, scroll
 * views, texts and animations. A test adds bindings to the page by the path of a value, fills the
 * model and calls Show, which applies the values. Many tests then assign to the model again and
 * find the result on the element without another Show. Where something runs over time, the engine
 * is stepped by hand, so that the state in between can be checked too.
 */
#include <gtest/gtest.h>

#include "engine/ui/ScrollView.h"
#include "game/ui/binding/AnimationBindings.h"
#include "game/ui/binding/GaugeBindings.h"
#include "game/ui/binding/ImageBindings.h"
#include "game/ui/binding/LayoutBindings.h"
#include "game/ui/binding/SceneBindings.h"
#include "game/ui/binding/UGUIObjectLoaderBinding.h"
#include "tests/game/battle/SquadronPage.h"

using namespace engine;

namespace {

struct PageBindings : testing::Test, SquadronPage {
    Rectangle* AddSized(const Vector2& size) {
        auto* rectangle = Rectangle::Of(AddObject());
        rectangle->SetSizeDelta(size);
        return rectangle;
    }
};

TEST_F(PageBindings, SharesFillMoveAndFade) {
    const auto [image, filled] = AddWith<Image, UGUIFillAmountBinding>("Gold");
    // The share is the value divided by Max: 50 / 200 = 0.25.
    filled->Max = 200;
    // The page is 400 wide around its center, so a share of 0.25 lies at -200 + 0.25 * 400 = -100.
    Rectangle::Of(page)->SetSizeDelta({400, 100});
    Rectangle* marker = Add<UGUIPositionRateBinding>("Fuel")->Object()->Get<Rectangle>();
    const auto [graphic, faded] = AddWith<Image, UGUISimpleAplhaBinding>("Fuel");
    const auto [whole, unbound] = AddWith<GroupOpacity, UGUISimpleAplhaBinding>("NoSuchValue");
    // Starts at 0 to show that a binding without a value still writes: it ends up fully opaque.
    whole->SetOpacity(0);
    model->Gold = 50;
    model->Fuel = 0.25f;
    Show();
    // The binding switches the kind itself; the fill amount has no effect on an image of another
    // kind.
    EXPECT_EQ(image->Kind(), ImageKind::Filled);
    EXPECT_FLOAT_EQ(image->FillAmount(), 0.25f);
    EXPECT_EQ(marker->LocalPosition(), Vector3(-100, 0, 0)) << "on the middle line, a quarter from the left";
    EXPECT_FLOAT_EQ(graphic->Color().a, 0.25f);
    EXPECT_EQ(whole->Opacity(), 1);
    // A share above 1 stops at the right edge, 200, instead of running on to 400.
    model->Fuel = 1.5f;
    EXPECT_EQ(marker->LocalPosition(), Vector3(200, 0, 0));
}

TEST_F(PageBindings, ElementsTakeTheirSizeAndAngles) {
    const auto [element, least] = AddWith<LayoutElement, UGUILayoutElementMinBinding>("Size");
    auto* sized = Add<UGUIRectSizeBinding>("Size");
    // Needed for the second half of the test, where a size set on the element must travel back
    // into the model.
    sized->Direction = UIBinding::BindingDirection::TwoWay;
    auto* turned = Add<LocalRotationBinding>("Place");
    model->Size = Vector2(30, 20);
    model->Place = Vector3(0, 0, 90);
    Show();
    EXPECT_EQ(Vector2(element->MinimumWidth(), element->MinimumHeight()), Vector2(30, 20));
    EXPECT_EQ(Rectangle::Of(*sized).Size(), Vector2(30, 20));
    EXPECT_EQ(turned->Object()->LocalAngles(), Vector3(0, 0, 90));
    Rectangle::Of(*sized).SetSizeDelta({40, 20});
    // The changed size is written back during this call, so the model must be read after it.
    Show();
    EXPECT_EQ(model->Size.Value, Vector2(40, 20));
}

TEST_F(PageBindings, PicturesGrowInPlaceOfTheirObject) {
    // Beside a picture, the scale goes into the picture's own Scale, using x for both axes: (2, 3,
    // 4) gives (2, 2). The object keeps its scale, so its children do not grow along.
    const auto [picture, beside] = AddWith<UGUIImageBinding, UGUILocalScaleBinding>("Place");
    const auto [other, forced] = AddWith<UGUIImageBinding, UGUILocalScaleBinding>("Place");
    // This makes the binding scale the object after all, with all three numbers, and leaves the
    // picture's Scale alone.
    forced->changeScale = true;
    model->Place = Vector3(2, 3, 4);
    Show();
    EXPECT_EQ(picture->Scale, Vector2(2, 2));
    EXPECT_EQ(picture->Object()->LocalScale(), Vector3::One);
    EXPECT_EQ(other->Scale, Vector2::One);
    EXPECT_EQ(other->Object()->LocalScale(), Vector3(2, 3, 4));
}

TEST_F(PageBindings, OneOfTwoShapes) {
    auto* edges = Add<ActiveAnchorBinding>("IsReady");
    // Each shape is a pair of offsets, lower left and upper right. The inactive one spans 50 x 60,
    // which is the size expected first.
    edges->ActiveValue = {{-10, -20}, {10, 20}};
    edges->DeactiveValue = {{0, 0}, {50, 60}};
    auto* size = Add<ActiveRectSizeValueBinding>("IsReady");
    size->ActiveSize = {7, 8};
    const auto [element, layout] = AddWith<LayoutElement, ActiveLayoutElementValueBinding>("IsReady");
    layout->ActiveValue = {1, 2, 3, 4, 5, 6};
    Show();
    // The init capture makes a plain variable of the structured binding, which not every compiler
    // lets a lambda capture by name.
    const auto layoutSizes = [element = element] {
        return std::vector{element->MinimumWidth(),    element->MinimumHeight(), element->PreferredWidth(),
                           element->PreferredHeight(), element->FlexibleWidth(), element->FlexibleHeight()};
    };
    EXPECT_EQ(Rectangle::Of(*edges).Size(), Vector2(50, 60));
    // No inactive size or layout was given, so the rectangle measures 100 x 100 and the layout
    // values are all -1.
    EXPECT_EQ(Rectangle::Of(*size).Size(), Vector2(100, 100));
    EXPECT_EQ(layoutSizes(), std::vector<float>(6, -1));
    model->IsReady = true;
    EXPECT_EQ(Rectangle::Of(*edges).OffsetMin(), Vector2(-10, -20));
    EXPECT_EQ(Rectangle::Of(*edges).OffsetMax(), Vector2(10, 20));
    EXPECT_EQ(Rectangle::Of(*size).Size(), Vector2(7, 8));
    EXPECT_EQ(layoutSizes(), (std::vector<float>{1, 2, 3, 4, 5, 6}));
}

TEST_F(PageBindings, ContentNearAnEndMovesWithTheEdge) {
    struct Case {
        float place, expected;
    };
    // Near the start the content moves by the 80 units of the upper edge, 80 to 160; near the end
    // it moves the other way, 950 to 870. At 300 it is far from both ends and stays, so the reader
    // does not lose the place.
    for (const auto& [place, expected] : {Case{0, 80}, Case{80, 160}, Case{300, 300}, Case{950, 870}}) {
        const auto [view, edges] = AddWith<ScrollView, ActiveAnchorBinding>("IsReady");
        // With a limit, the view could pull the content back by itself and hide what the binding
        // did.
        view->limit = ScrollLimit::None;
        view->content = Rectangle::Create("Content", view->Object());
        view->content->SetSizeDelta({100, 1000});
        view->content->SetAnchoredPosition({0, place});
        edges->controlScroll = true;
        edges->DeactiveValue.OffsetMax = {0, 80};
        Show();
        EXPECT_EQ(view->content->AnchoredPosition().y, expected) << "from " << place;
    }
}

TEST_F(PageBindings, MarksStandAtTheEndOfEachPart) {
    Rectangle* row = AddSized({400, 60});
    row->Object()->Add<GridLayout>()->SetCellSize({60, 60});
    auto* marks = Add<UGUIGridHorizontalBinding>("Gold", row->Object());
    // The template is itself a child of the row, yet the lists below show no entry beyond the
    // marks.
    marks->Template = Rectangle::Create("Mark", row->Object())->Object();
    const auto centers = [&] {
        Show();
        std::vector<float> all;
        // Positions count from the row's center; half of its width, 200, turns them into distances
        // from the left edge.
        for (const auto& mark : row->Object()->Children()) all.push_back(mark->LocalPosition().x + 200);
        return all;
    };
    model->Gold = 4;
    // Four parts of 400 / 4 = 100 each, with a mark at each part's end, the last on the right
    // edge.
    EXPECT_EQ(centers(), (std::vector<float>{100, 200, 300, 400}));
    model->Gold = 2;
    EXPECT_EQ(centers(), (std::vector<float>{200, 400}));
    // Zero parts have no width to compute, so the former marks stay as they were.
    model->Gold = 0;
    EXPECT_EQ(centers(), (std::vector<float>{200, 400}));
}

TEST_F(PageBindings, PartsAreMadeWhenFirstNeeded) {
    const auto original = Make<Template>();
    original->root = SceneObject::CreateInert("Details");
    original->root->Add<Rectangle>();
    // The original is inactive, but the copy is expected to be active, so the loader has to switch
    // it on.
    original->root->SetActive(false);
    auto* loader = Add<UGUIObjectLoaderBinding>("IsReady");
    // Added before the copy exists, to show that the copy is put in front of the children already
    // there.
    SceneObject* below = SceneObject::Create("Below", loader->Object());
    loader->Template.Template = original;
    loader->Template.Position = {5, 6, 7};
    Show();
    // Only the child added above: nothing is copied while the value is false.
    EXPECT_EQ(loader->Object()->ChildCount(), 1);
    model->IsReady = true;
    SceneObject* copy = loader->Object()->Child(0);
    EXPECT_EQ(copy->Name(), "Details");
    EXPECT_EQ(Rectangle::Of(copy)->AnchoredPosition(), Vector2(5, 6));
    EXPECT_EQ(Rectangle::Of(copy)->SizeDelta(), Vector2(100, 100));
    EXPECT_TRUE(copy->IsActive());
    model->IsReady = false;
    EXPECT_FALSE(copy->IsActive());
    model->IsReady = true;
    EXPECT_TRUE(copy->IsActive());
    // Switching on again reused the first copy; a second one would show up in this list.
    EXPECT_EQ(loader->Object()->Children(), (std::vector<Ref<SceneObject>>{copy, below}));
}

TEST_F(PageBindings, ObjectsGrowAndShrinkAway) {
    model->IsReady = true;
    SceneObject* object = Add<ActiveAnimBinding>("IsReady")->Object();
    // The comma operator steps first and reads the scale afterwards.
    const auto scaleAfter = [&](float seconds) { return engine.Step(seconds), object->LocalScale().x; };
    Show();
    EXPECT_EQ(object->LocalScale().x, 0);
    EXPECT_FLOAT_EQ(scaleAfter(0.25f), 0.5f);
    EXPECT_FLOAT_EQ(scaleAfter(0.25f), 1);
    model->IsReady = false;
    Show();
    // Growing and shrinking take 0.5 s each, evenly: after 0.4 s, 1 - 0.4 / 0.5 = 0.2 is left.
    EXPECT_FLOAT_EQ(scaleAfter(0.4f), 0.2f);
    // The direction turns while 0.1 s of shrinking remains, and the next step goes past that
    // moment.
    model->IsReady = true;
    Show();
    EXPECT_FLOAT_EQ(scaleAfter(0.5f), 1);
    EXPECT_TRUE(object->IsActive()) << "the end of the earlier shrinking must not hide it";
    model->IsReady = false;
    Show();
    scaleAfter(0.5f);
    EXPECT_FALSE(object->IsActive());
}

TEST_F(PageBindings, DotsRollBehindAText) {
    const auto [label, text] = AddWith<Label, UGUIRollTextBinding>("Leader.Name");
    // A step of 0 seconds lets the binding take up its text before any time counts.
    const auto shownAfter = [&, label = label](float seconds) { return engine.Step(seconds), label->Text(); };
    EXPECT_EQ(shownAfter(0), "Mira");
    EXPECT_EQ(shownAfter(1), "Mira.");
    // At 2.9 s the third dot stands; a round ends about 3 s after its start, so 3.1 s shows no
    // dots again.
    EXPECT_EQ(shownAfter(1.9f), "Mira...");
    model->Leader->Name = "Nora";
    EXPECT_EQ(label->Text(), "Nora");
    engine.Step(0);
    EXPECT_EQ(shownAfter(2), "Nora..") << "the dots of the old text are gone";
    EXPECT_EQ(shownAfter(1.1f), "Nora");
}

TEST_F(PageBindings, ChangesPlayAnimations) {
    const auto [pulse, binding] = AddWith<TweenAnimation, UGUIValueChangeAnimBinding>("Gold");
    pulse->change = TweenAnimation::Change::Scale;
    pulse->to = 2 * Vector3::One;
    // Otherwise the animation could be running for a reason other than the binding.
    pulse->playsAtStart = false;
    model->Gold = 5;
    Show();
    // The event is raised but the value is still 5, so nothing plays; it takes a different value.
    model->Gold.ValueChanged();
    EXPECT_FALSE(pulse->IsPlaying());
    model->Gold = 6;
    EXPECT_TRUE(pulse->IsPlaying());
}

}  // namespace
