/*
 * Binds controls and objects to a squadron model by path and checks that values travel in the
 * right direction and form. A test first adds its bindings and sets their options, then calls
 * Show() to connect them, and after that changes either the model or the control and compares the
 * other side. Changes in the model arrive at once, whereas values going from the view to the model
 * are read after another Show(). The click tests call the buttons' events directly and step the
 * engine between taps, because the time between them decides which ones count.
 */
#include <gtest/gtest.h>

#include "engine/scene/Time.h"
#include "game/ui/binding/ClickBindings.h"
#include "game/ui/binding/ImageBindings.h"
#include "game/ui/binding/ProgressBar.h"
#include "game/ui/binding/SceneBindings.h"
#include "game/ui/binding/ToolkitBindings.h"
#include "tests/game/battle/SquadronPage.h"

using namespace engine;
using CheckType = UIBinding::BooleanBinding::CHECK_TYPE;

namespace {

struct KitBindings : testing::Test, SquadronPage {};

TEST_F(KitBindings, ChecksShowOrHide) {
    struct Case {
        CheckType check;
        const char* path;
        bool at0, at5, at10;
    };
    // The reference is 5 and the upper one 10. Between includes the lower bound but not the upper,
    // so it holds at 5 and fails at 10. A number is never true for Boolean, not even 10.
    const Case cases[] = {
        {CheckType::Between, "Gold", false, true, false},
        {CheckType::GreaterThanReference, "Gold", false, false, true},
        {CheckType::LessThanReference, "Gold", true, false, false},
        {CheckType::EqualToReference, "Gold", false, true, false},
        {CheckType::Boolean, "Gold", false, false, false},
        {CheckType::EqualToString, "Title", true, true, true},
        {CheckType::IsEmpty, "Title", false, false, false},
    };
    // Kept in the order of the cases, so that one index serves both.
    std::vector<ActiveBinding*> bindings;
    for (const Case& each : cases) {
        auto* binding = Add<ActiveBinding>(each.path);
        binding->CheckType = each.check;
        binding->Reference = 5;
        binding->ReferenceMax = 10;
        binding->StringReference = "Falcons";
        bindings.push_back(binding);
    }
    // A path that leads nowhere counts as false, which Invert turns into shown.
    auto* inverted = Add<ActiveBinding>("NoSuchValue");
    inverted->Invert = true;
    Show();
    for (const int gold : {0, 5, 10}) {
        model->Gold = gold;
        for (size_t i = 0; i < bindings.size(); ++i)
            EXPECT_EQ(bindings[i]->Object()->IsActiveSelf(), gold == 0   ? cases[i].at0
                                                             : gold == 5 ? cases[i].at5
                                                                         : cases[i].at10)
                << "case " << i << " with " << gold;
    }
    EXPECT_TRUE(inverted->Object()->IsActiveSelf());
}

TEST_F(KitBindings, TextsAreFilled) {
    const auto [label, text] = AddWith<Label, UGUITextBinding>("Gold");
    // The single signs around Price vanish from the result, and the double one leaves a single
    // sign.
    text->Format = "$Price$: {0:N0} $$";
    auto* both = AddObject()->Add<Label>();
    auto* several = both->Object()->Add<UGUIMultiTextBinding>();
    // The missing value becomes empty text and does not spoil the others.
    several->Paths = {"Title", "NoSuchValue", "Leader.Name"};
    several->Format = "{0}{1} of {2}";
    model->Gold = 12345;
    Show();
    EXPECT_EQ(label->Text(), "Price: 12,345 $");
    EXPECT_EQ(both->Text(), "Falcons of Mira");
    model->Leader->Name = "Nora";
    EXPECT_EQ(both->Text(), "Falcons of Nora");

    const auto [broken, wrong] = AddWith<Label, UGUITextBinding>("Gold");
    // Only one value is supplied, number 0, so this template cannot be filled.
    wrong->Format = "{1}";
    Show();
    model->Gold = 1;
    EXPECT_EQ(label->Text(), "Price: 1 $") << "a mistake in one template leaves the others alone";
}

TEST_F(KitBindings, BarsLieBetweenTheirBounds) {
    auto* bar = AddObject()->Add<AnchorProgressBar>();
    auto* binding = Add<ProgressBarBinding>("Fuel", bar->Object());
    binding->MaxPath = "Gold";
    model->Gold = 200;
    model->Fuel = 50;
    Show();
    EXPECT_FLOAT_EQ(bar->Value(), 0.25f);
    // A new maximum moves the bar as well: 50 / 100 puts the right anchor at 0.5.
    model->Gold = 100;
    EXPECT_FLOAT_EQ(Rectangle::Of(bar->Object())->AnchorMax().x, 0.5f);
    // A maximum of 0 must give an empty bar instead of a division by zero.
    model->Gold = 0;
    EXPECT_EQ(bar->Value(), 0);
}

TEST_F(KitBindings, ControlsWriteIntoTheModel) {
    const auto [toggle, ready] = AddWith<Toggle, UGUIToggleBinding>("IsReady");
    ready->Invert = true;
    const auto [slider, fuel] = AddWith<Slider, UGUISliderBinding>("Fuel");
    // The slider runs from 0 to 1, so 50 of 200 show as 0.25, and 0.5 is written back as 100.
    fuel->Max = 200;
    fuel->Direction = UIBinding::BindingDirection::TwoWay;
    const auto [input, name] = AddWith<InputField, UGUIInputBinding>("Leader.Name");
    model->Fuel = 50;
    Show();
    EXPECT_TRUE(toggle->IsOn());
    EXPECT_FLOAT_EQ(slider->Value(), 0.25f);
    EXPECT_EQ(input->Text(), "Mira");

    toggle->SetIsOn(false);
    slider->SetValue(0.5f);
    input->SetText("Nora");
    Show();
    // Invert works both ways: switching the toggle off makes the model ready.
    EXPECT_TRUE(model->IsReady);
    EXPECT_FLOAT_EQ(model->Fuel, 100);
    EXPECT_EQ(model->Leader->Name.Value, "Nora");
    model->IsReady = false;
    EXPECT_TRUE(toggle->IsOn());
}

TEST_F(KitBindings, ButtonsCallTheModel) {
    const auto [hire, single] = AddWith<Button, UGUIOnClickBinding>("HireMany");
    // Parameters are given as text; the 3 arrives as the number by which hired grows.
    single->Params = {"3", "Ace"};
    const auto [twice, twoTaps] = AddWith<Button, UGUIDoubleClickBinding>("Leader.Cheer");
    Show();
    // The pause between taps has to be measured in real time, even when the game stands still.
    Time::SetScale(0);
    // Taps fall at 0, 0.3 and 0.6 seconds. The one at 0.3 is dropped without restarting the pause,
    // so the last counts again: 2 * 3 = 6.
    for (const float pause : {0.0f, 0.3f, 0.3f}) {
        engine.Step(pause);
        hire->Clicked.Invoke();
    }
    EXPECT_EQ(model->hired, 6) << "the tap in the middle came too early";
    // Four taps make two pairs. The third must not pair with the second, or there would be three
    // cheers.
    for (int i = 0; i < 4; ++i) {
        twice->Clicked.Invoke();
        engine.Step(0.2f);
    }
    EXPECT_EQ(model->Leader->cheers, 2);
    single->Block = true;
    // Long enough for the pause to be over, so that only Block can stop the tap.
    engine.Step(1);
    hire->Clicked.Invoke();
    EXPECT_EQ(model->hired, 6);
}

TEST_F(KitBindings, TapsDontCountRightAfterAnotherPrice) {
    const auto [hire, click] = AddWith<Button, UGUIOnClickBinding>("HireMany");
    click->Params = {"3", "Ace"};
    // Switches off the pause between taps, so that only changes of Subject hold them back.
    click->ClickInterval = 0;
    click->Subject = "Fuel";
    Show();
    engine.Step(1);
    // Fuel changes after the first tap. The tap 0.6 seconds later is still refused, the one at 0.8
    // counts. Setting 50 again in between is no change and does not start the wait anew.
    for (const auto& [pause, hired] : {std::pair(0.0f, 3), {0.6f, 3}, {0.2f, 6}}) {
        engine.Step(pause);
        hire->Clicked.Invoke();
        EXPECT_EQ(model->hired, hired);
        model->Fuel = 50;
    }
}

TEST_F(KitBindings, ObjectsFollowAndLead) {
    auto* binding = Add<PositionBinding>("Place");
    binding->Scale = 2 * Vector3::One;
    binding->Offset = {0, 1, 0};
    binding->Direction = UIBinding::BindingDirection::TwoWay;
    auto* first = Add<LocalPositionBinding>("Aim");
    first->InitialValue = UIBinding::BindingInitialValue::TakeFromView;
    first->Object()->SetLocalPosition({7, 0, 0});
    model->Place = {1, 1, 1};
    Show();
    // Scaled first, then moved: (1, 1, 1) * 2 + (0, 1, 0).
    EXPECT_EQ(binding->Object()->Position(), Vector3(2, 3, 2));
    EXPECT_EQ(model->Place.Value, Vector3::One);
    // With TakeFromView the object's place wins over the model's value at the start.
    EXPECT_EQ(model->Aim.Value, Vector3(7, 0, 0));
    binding->Object()->SetPosition({4, 3, 2});
    Show();
    // On the way back the position is taken as it is, without undoing Scale and Offset.
    EXPECT_EQ(model->Place.Value, Vector3(4, 3, 2));
}

TEST_F(KitBindings, PicturesTakeTheirSize) {
    const auto sprite = Make<Sprite>();
    sprite->rect = {0, 0, 200, 100};
    SceneObject* object = AddObject();
    auto* image = object->Add<Image>();
    image->SetSprite(sprite);
    auto* binding = Add<UGUIImageBinding>("Title", object);
    Show();
    EXPECT_EQ(image->Sprite(), sprite) << "there is no picture called Falcons";
    binding->UpdateScale(0.5f);
    EXPECT_EQ(image->Frame()->Size(), Vector2(100, 50) / image->SpritePixelsPerUnit());
}

}  // namespace
