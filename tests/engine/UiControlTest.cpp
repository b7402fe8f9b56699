/*
 * Checks the controls of the user interface through the input that a player would give. The tests
 * place controls on a canvas, feed presses, moves, keys and typed text, and look at the values,
 * the texts shown and the messages that listeners received. Rectangles are given as left, bottom,
 * width and height, which makes the expected values easy to work out. The scroll tests share a
 * view with a prepared content, and the last test builds its button and listeners from a template.
 */
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/scene/Instantiate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/GroupOpacity.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using testing::ElementsAre;

using UiControlTest = UiTest;

TEST_F(UiControlTest, SettingAValueTellsItInsideTheCallAndOnlyWhenItChanges) {
    auto* slider = Add<Slider>("Slider", canvas, {0, 0, 100, 20});
    slider->SetMaximum(10);
    std::vector<float> values;
    slider->ValueChanged.Add([&](float value) {
        values.push_back(value);
        if (value > 5) slider->SetValue(5);  // the owner allows 5 at most
    });
    slider->SetValue(3);
    EXPECT_THAT(values, ElementsAre(3));
    slider->SetValue(3);
    slider->SetValue(40);
    // 40 is cut to the maximum of 10 and told. The listener then sets 5 from inside that message,
    // so the 5 is told before the outer call returns. Setting 3 a second time told nothing.
    EXPECT_THAT(values, ElementsAre(3, 10, 5));
    EXPECT_EQ(slider->Value(), 5);
}

TEST_F(UiControlTest, ASliderFollowsTheFinger) {
    auto* slider = Add<Slider>("Slider", canvas, {100, 100, 200, 20});
    slider->Object()->Add<Image>();
    slider->fill = Add("Fill", Rectangle::Of(slider->Object()), {0, 0, 0, 0});
    Press({150, 110});
    // The press is 50 units from the left edge of a slider 200 wide, so a quarter is set and the
    // fill is 50 wide. The move below ends far beyond the right edge and is held at 1.
    EXPECT_FLOAT_EQ(slider->Value(), 0.25f);
    EXPECT_FLOAT_EQ(slider->fill->Width(), 50);
    Move({500, 110});
    EXPECT_FLOAT_EQ(slider->Value(), 1);
    Release({500, 110});
    slider->SetInteractable(false);
    Tap({150, 110});
    EXPECT_FLOAT_EQ(slider->Value(), 1);
}

TEST_F(UiControlTest, OneToggleOfAGroupIsOn) {
    auto* group = canvas->Object()->Add<ToggleGroup>();
    std::vector<Toggle*> toggles;
    std::vector<std::string> told;
    for (int i = 0; i < 3; ++i) {
        auto* toggle = Add<Toggle>("Toggle", canvas, {static_cast<float>(i) * 100, 0, 50, 50});
        toggle->Object()->Add<Image>();
        toggle->SetGroup(group);
        toggle->ValueChanged.Add(
            [&told, i](bool on) { told.push_back(std::to_string(i) + (on ? "+" : "-")); });
        toggles.push_back(toggle);
    }
    toggles[0]->SetIsOn(true);
    Tap({210, 10});
    Tap({210, 10});
    // The toggle that gives way is told before the new one. The second tap on the third toggle
    // changes nothing, because the group does not allow that none is on.
    EXPECT_THAT(told, ElementsAre("0+", "0-", "2+"));
    EXPECT_EQ(group->Active(), toggles[2]);
    group->allowsNone = true;
    Tap({210, 10});
    EXPECT_EQ(group->Active(), nullptr);
}

TEST_F(UiControlTest, AGroupSwitchesItsButtonsOff) {
    auto* button = Add<Button>("Button", canvas, {0, 0, 50, 50});
    auto* image = button->Object()->Add<Image>();
    int clicks = 0;
    button->Clicked.Add([&] { ++clicks; });
    auto* group = canvas->Object()->Add<GroupOpacity>();
    group->SetInteractable(false);
    Tap({10, 10});
    loop.Step(1);
    EXPECT_EQ(clicks, 0);
    EXPECT_EQ(image->Tint(), button->disabledColor);
    group->SetInteractable(true);
    Tap({10, 10});
    loop.Step(1);
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(image->Tint(), button->normalColor);
}

TEST_F(UiControlTest, AnInputFieldTakesWhatIsTypedWhileItIsSelected) {
    auto* field = Add<InputField>("Field", canvas, {0, 0, 300, 50});
    field->Object()->Add<Image>();
    field->label = Add<Label>("Text", Rectangle::Of(field->Object()), {0, 0, 300, 50});
    field->characterLimit = 5;
    std::vector<std::string> edits, ends;
    field->ValueChanged.Add([&](const Text& text) { edits.push_back(text); });
    field->Edited.Add([&](const Text& text) { ends.push_back(text); });
    Type("x");
    Tap({10, 10});
    Type("aé");
    Type("😀");
    Key("Left");
    Type("bcd");  // there is room for one more unit
    // The limit counts UTF-16 units: a and é take one each and the emoji two, so of "bcd" just the
    // b fits. It goes before the emoji, where the Left key had put the caret.
    EXPECT_EQ(field->Text(), "aéb😀");
    Key("Backspace");
    Key("Delete");
    EXPECT_EQ(field->Text(), "aé");
    EXPECT_EQ(field->label->Text(), "aé");
    EXPECT_THAT(edits, ElementsAre("aé", "aé😀", "aéb😀", "aé😀", "aé"));
    EXPECT_THAT(ends, ElementsAre());
    Tap({600, 10});
    Type("y");
    EXPECT_THAT(ends, ElementsAre("aé"));
    EXPECT_EQ(field->label->Frame()->AnchoredPosition(), Vector2(0, 0));
    field->SetText("too long");
    EXPECT_EQ(field->Text(), "too l");
    Tap({10, 10});
    Key("Return");
    Tap({600, 10});
    // Return and the tap outside both end the editing, but the result is told once. The text set
    // by code was cut to five units without a message of its own here.
    EXPECT_THAT(ends, ElementsAre("aé", "too l"));
}

TEST_F(UiControlTest, AWordIsSeenWhileItIsComposed) {
    auto* field = Add<InputField>("Field", canvas, {0, 0, 300, 50});
    field->Object()->Add<Image>();
    field->label = Add<Label>("Text", Rectangle::Of(field->Object()), {0, 0, 300, 50});
    const auto compose = [&](const char* word) {
        Input::Feed({.kind = InputKind::Composing, .text = word});
        loop.Step(0.1f);
    };
    const auto underlined = [&] {
        // Four vertices make one quad, and there is one quad for each composed character.
        return field->Object()->GetInChildren<Underline>()->Mesh().vertices.size() / 4;
    };
    Tap({10, 10});
    Type("ab");
    Key("Left");
    compose("に");
    compose("にほん");
    Key("Backspace");  // meant for the word
    // The word is shown at the caret but is not yet part of the text. The second draft replaced
    // the first, and Backspace did not touch the b or the a.
    EXPECT_EQ(field->label->Text(), "aにほんb");
    EXPECT_EQ(field->Text(), "ab");
    EXPECT_EQ(underlined(), 3u);
    const float place = Input::TypingPlace()->x;
    EXPECT_GT(place, 0);
    Type("日本");
    EXPECT_EQ(field->Text(), "a日本b");
    EXPECT_EQ(underlined(), 0u);
    // The typing place follows the caret: two typed characters reach less far than the three
    // composed ones.
    EXPECT_LT(Input::TypingPlace()->x, place);
    compose("ご");
    Tap({600, 10});  // broken off
    EXPECT_EQ(field->label->Text(), "a日本b");
    EXPECT_EQ(Input::TypingPlace(), std::nullopt);
}

TEST_F(UiControlTest, OnlyEnterSubmitsWhatWasTyped) {
    auto* field = Add<InputField>("Field", canvas, {0, 0, 300, 50});
    field->Object()->Add<Image>();
    std::vector<std::string> submitted;
    field->Submitted.Add([&](const Text& text) { submitted.push_back(text); });
    field->ValueChanged.Add([&](const Text& text) {
        // é takes two bytes in UTF-8, hence the 2. SetText leads back into this listener, which
        // ends there because the text now begins with a star.
        if (text.Str().starts_with("é")) field->SetText("*" + text.Str().substr(2));  // the owner hides it
    });
    for (const char* key : {"Escape", "Return"}) {
        Tap({600, 10});
        Tap({10, 10});
        Type("b");
        Key("Home");
        Type("é");
        Type("a");  // behind the hidden letter, although that takes less room now
        Key(key);
    }
    // The first round leaves "*ab", and Escape submits nothing. The second adds b at the end, then
    // é in front, which becomes a star, and a goes right behind that star: "*a*abb".
    EXPECT_THAT(submitted, ElementsAre("*a*abb"));
}

TEST_F(UiControlTest, APressPutsTheCaretWhereItIsAndTabGoesOnInTheNextField) {
    auto* field = Add<InputField>("Field", canvas, {0, 0, 150, 100});
    field->Object()->Add<Image>();
    field->label = Add<Label>("Text", Rectangle::Of(field->Object()), {0, 0, 150, 100});
    field->label->SetFontSize(20);
    // Taps just inside the left edge of a character. The place is worked out from the label at
    // each call, since the label shifts when a long text is scrolled.
    const auto pressBefore = [&](size_t character) {
        const Vector2 place = field->label->PlaceOf({character});
        Tap(field->label->Object()->PointToWorld({place.x, place.y, 0}).XY() + Vector2(1, 5));
    };
    field->SetText("aéa, but a long text in one line");
    Tap({149, 50});
    // The tap at the right edge had put the caret behind the last letter, so this brings it before
    // the e of "line".
    Key("Left");
    Type("-");
    pressBefore(2);
    Type("-");
    EXPECT_EQ(field->Text(), "aé-a, but a long text in one lin-e");
    field->wraps = true;
    field->SetText("two words, and enough for other lines");
    // Counted from 0, character 20 is the h of "enough".
    pressBefore(20);
    Type("-");
    EXPECT_EQ(field->Text(), "two words, and enoug-h for other lines");

    field->next = Add<InputField>("Next", canvas, {0, 200, 100, 50});
    Key("Tab");
    Type("x");
    EXPECT_EQ(field->next->Text(), "x");
    EXPECT_FALSE(field->IsEditing());
}

TEST_F(UiControlTest, APressBehindAWrappedLineGoesOnWithThatLine) {
    auto* field = Add<InputField>("Field", canvas, {0, 0, 100, 100});
    field->Object()->Add<Image>();
    field->label = Add<Label>("Text", Rectangle::Of(field->Object()), {0, 0, 90, 100});
    field->label->SetFontSize(20);
    field->wraps = true;
    for (const auto& [text, changed] : std::vector<std::pair<std::string, std::string>>{
             {"一二三四五六", "一二三四，五六"},    // breaks between two characters
             {"eight letters", "eight， letters"},  // breaks at a blank, which is not seen
             {"two  blanks here", "two，  blanks here"},
         }) {
        field->SetText(text);
        // To the right of the label, which is 90 wide, and at the height of its first line.
        Tap({99, 95});
        const float caret = field->label->Object()->Find("Caret")->LocalPosition().y;
        // The end of the first line and the start of the second are the same place in the text.
        // The caret must be drawn in the line that was pressed.
        EXPECT_EQ(caret, field->label->PlaceOf({0}).y) << text;
        Type("，");
        EXPECT_EQ(field->Text(), changed);
    }
}

TEST_F(UiControlTest, AHeldKeyTypesAgainButSubmitsNothing) {
    auto* field = Add<InputField>("Field", canvas, {0, 0, 300, 50});
    field->Object()->Add<Image>();
    const auto hold = [&](const char* key) {
        Input::Feed({.kind = InputKind::KeyRepeat, .text = key});
        loop.Step(0.02f);
    };
    Tap({10, 10});
    Type("Red\nBaron\n");  // two lines that were copied elsewhere
    // The line break inside becomes a blank, and the one at the end is dropped.
    EXPECT_EQ(field->Text(), "Red Baron");
    Key("Backspace");
    hold("Backspace");
    hold("Left");
    hold("Backspace");
    // Backspace takes the n, its repeat the o; the repeated Left steps before the r, and the last
    // repeat takes the a.
    EXPECT_EQ(field->Text(), "Red Br");
    hold("Return");  // has pressed the button that opened the page
    EXPECT_TRUE(field->IsEditing());
}

TEST_F(UiControlTest, TheCaretStaysInsideTheField) {
    auto* field = Add<InputField>("Field", canvas, {0, 0, 100, 50});
    field->Object()->Add<Image>();
    field->label = Add<Label>("Text", Rectangle::Of(field->Object()), {0, 0, 100, 50});
    Tap({10, 10});
    Type("much longer than the field");
    const auto caret = [&] {
        return Rectangle::Of(field->label->Object()->Find("Caret"))->WorldCorners()[0].x;
    };
    // The field ends at 100, so the text has been shifted to the left to keep the caret in sight.
    // Home shifts it back.
    EXPECT_NEAR(caret(), 97, 0.01f);
    Key("Home");
    EXPECT_NEAR(caret(), 0, 0.01f);
}

TEST_F(UiControlTest, ADropdownChoosesFromItsList) {
    auto* dropdown = Add<Dropdown>("Dropdown", canvas, {0, 0, 100, 50});
    dropdown->Object()->Add<Image>();
    dropdown->caption = Add<Label>("Caption", Rectangle::Of(dropdown->Object()), {0, 0, 100, 50});
    auto* list = Add("List", Rectangle::Of(dropdown->Object()), {0, 50, 100, 200});
    dropdown->list = list->Object();
    dropdown->item = Add<Button>("Item", list, {0, 0, 100, 50});
    dropdown->item->Object()->Add<Image>();
    dropdown->item->Object()->SetActive(false);
    list->Object()->SetActive(false);
    dropdown->SetOptions({{"red", {}}, {"blue", {}}});
    EXPECT_EQ(dropdown->caption->Text(), "red");
    std::vector<int> chosen;
    dropdown->ValueChanged.Add([&](int value) { chosen.push_back(value); });
    Tap({10, 10});
    EXPECT_TRUE(list->Object()->IsActive());
    // The switched off pattern item and one copy for each of the two options. After the choice the
    // pattern alone remains.
    EXPECT_EQ(list->Object()->ChildCount(), 3);
    Tap({10, 60});  // at this point the last one lies on top
    EXPECT_THAT(chosen, ElementsAre(1));
    EXPECT_EQ(dropdown->caption->Text(), "blue");
    EXPECT_FALSE(list->Object()->IsActive());
    EXPECT_EQ(list->Object()->ChildCount(), 1);
    Tap({10, 10});
    Tap({600, 400});
    EXPECT_FALSE(dropdown->IsOpen());
}

TEST_F(UiControlTest, TheListOfADropdownKeepsItsPlaceAndSize) {
    auto* dropdown = Add<Dropdown>("Dropdown", canvas, {200, 100, 100, 50});
    auto* list = Rectangle::Create("List", dropdown->Object());
    list->SetAnchors({0, 0}, {1, 0});
    list->SetSizeDelta({0, 200});
    dropdown->list = list->Object();
    dropdown->item = Add<Button>("Item", list, {0, 0, 100, 50});
    // Taken before the list is opened, to be compared while it is open and after it is closed.
    const auto place = list->WorldCorners();
    dropdown->Open();
    loop.Step(0.1f);
    EXPECT_TRUE(dropdown->IsOpen());
    EXPECT_EQ(list->WorldCorners(), place);
    dropdown->Close();
    EXPECT_EQ(list->WorldCorners(), place);
    // Equal corners could also come from other anchors with another size, so the size itself is
    // compared too.
    EXPECT_EQ(list->SizeDelta(), Vector2(0, 200));
}

// ---- scroll views

namespace {

struct UiScrollTest : UiTest {
    // The content is 800 units higher than the view, so position 1 puts it at -800, 0.5 at -400
    // and 0 at 0. The step at the end lets the view settle before a test begins.
    UiScrollTest() {
        view = Add<ScrollView>("View", canvas, {100, 100, 200, 200});
        view->Object()->Add<Image>();
        view->content = Add("Content", Rectangle::Of(view->Object()), {0, 0, 200, 1000});
        view->horizontal = false;
        view->ValueChanged.Add([this](const Vector2& position) { told.push_back(position.y); });
        loop.Step(0.1f);
    }

    ScrollView* view;
    std::vector<float> told;
};

}  // namespace

TEST_F(UiScrollTest, TellsOnceAFrameWhoeverMovedTheContent) {
    EXPECT_THAT(told, ElementsAre());
    view->SetVerticalPosition(1);
    view->SetVerticalPosition(0.5f);
    // Unlike a slider, the view tells at the next step, so two changes in one frame give one
    // message with the last position.
    EXPECT_THAT(told, ElementsAre());
    loop.Step(0.1f);
    EXPECT_THAT(told, ElementsAre(0.5f));
    EXPECT_FLOAT_EQ(view->content->AnchoredPosition().y, -400);
    view->content->SetAnchoredPosition({0, 0});
    loop.Step(0.1f);
    loop.Step(0.1f);
    EXPECT_THAT(told, ElementsAre(0.5f, 0));
    // Not a number is ignored; taken over, it would spoil the place of the content for good.
    view->SetNormalizedPosition({NAN, NAN});
    view->SetHorizontalPosition(1);  // the content is not wider than the view
    EXPECT_EQ(view->content->AnchoredPosition(), Vector2(0, 0));
}

TEST_F(UiScrollTest, FollowsTheFingerGlidesAndSpringsBack) {
    view->SetVerticalPosition(1);
    Press({200, 150});
    Move({200, 170});
    Move({230, 190});
    // The finger went 40 units up, but the first 10 are spent on finding out that this is a drag:
    // -800 + 30 = -770. The way to the side does not count, since horizontal is off.
    EXPECT_NEAR(view->content->AnchoredPosition().y, -770, 1) << "it follows once it is a drag";
    EXPECT_FLOAT_EQ(view->content->AnchoredPosition().x, 0);
    EXPECT_GT(view->Velocity().y, 0);
    const Vector2 speed = view->Velocity();
    Release({230, 190});
    EXPECT_LE(view->Velocity().y, speed.y);
    loop.Step(0.02f);
    EXPECT_GT(view->content->AnchoredPosition().y, -769);
    view->StopMovement();
    const Vector2 place = view->content->AnchoredPosition();
    loop.Step(0.02f);
    EXPECT_EQ(view->content->AnchoredPosition(), place);

    view->SetVerticalPosition(0);
    Press({200, 150});
    Move({200, 170});
    Move({200, 290});
    // Already at its end, the content follows the pull with resistance: well behind the finger,
    // which went 140 units.
    EXPECT_GT(view->content->AnchoredPosition().y, 10);
    EXPECT_LT(view->content->AnchoredPosition().y, 100);
    Release({200, 290});
    for (int i = 0; i < 100; ++i) loop.Step(0.02f);
    EXPECT_NEAR(view->content->AnchoredPosition().y, 0, 0.01f);
}

TEST_F(UiScrollTest, AFlickGoesAsFarOnASlowMachine) {
    // Returns how far the content went from its start at -800. The loop inside ends when the speed
    // is exactly zero, so gliding has to stop fully and not just fade.
    const auto flick = [&](float frameRate) {
        view->SetVerticalPosition(1);
        Swipe({200, 110}, {0, 150}, frameRate);
        while (view->Velocity() != Vector2::Zero) loop.Step(1 / frameRate);
        return view->content->AnchoredPosition().y + 800;
    };
    const float usual = flick(60);
    EXPECT_GT(usual, 300);
    for (const float frameRate : {9.f, 12.f, 30.f, 144.f})
        EXPECT_NEAR(flick(frameRate), usual, usual * 0.35f) << frameRate;
}

TEST_F(UiScrollTest, AFingerHoldsWhatStillGlides) {
    view->SetVerticalPosition(0.5f);
    view->SetVelocity({0, 500});
    loop.Step(0.02f);
    const Vector2 place = view->content->AnchoredPosition();
    EXPECT_GT(place.y, -400);
    Press({200, 150});
    EXPECT_EQ(view->content->AnchoredPosition(), place);
}

TEST_F(UiScrollTest, FollowsTheFirstOfSeveralFingers) {
    const auto place = [&] { return view->content->AnchoredPosition().y; };
    view->SetVerticalPosition(0.5f);
    Touch(InputKind::TouchDown, {200, 150}, 1);
    Touch(InputKind::TouchMove, {200, 170}, 1);
    const float start = place();
    Touch(InputKind::TouchDown, {200, 280}, 2);
    Touch(InputKind::TouchMove, {200, 240}, 2);
    Touch(InputKind::TouchMove, {200, 230}, 2);
    EXPECT_FLOAT_EQ(place(), start);
    Touch(InputKind::TouchUp, {200, 230}, 2);
    Touch(InputKind::TouchMove, {200, 180}, 1);
    // Just the 10 units from 170 to 180 of the first finger count. What the second one did in
    // between must not shift the point from which the drag is measured.
    EXPECT_FLOAT_EQ(place(), start + 10);
    Touch(InputKind::TouchUp, {200, 180}, 1);
    EXPECT_FALSE(view->IsDragging());
}

TEST_F(UiScrollTest, TheWheelMovesTheInnermostViewThatIsSwitchedOn) {
    auto* inner = Add<ScrollView>("Inner", view->content, {0, 0, 200, 200});
    inner->Object()->Add<Image>();
    inner->content = Add("Content", Rectangle::Of(inner->Object()), {0, 0, 200, 1000});
    const auto turn = [&] {
        Input::Feed({.kind = InputKind::Wheel, .position = {200, 150}, .wheel = -1});
        loop.Step(0.02f);
        return std::pair(view->content->AnchoredPosition().y, inner->content->AnchoredPosition().y);
    };
    view->SetVerticalPosition(0.1f);
    inner->SetVerticalPosition(0.5f);
    // The outer content at -80 puts the inner view between 20 and 220, so the wheel at 150 is over
    // both. One notch moves 40 units: the inner goes from -400 to -360 and the outer stays until
    // the inner is switched off.
    EXPECT_EQ(turn(), std::pair(-80.0f, -360.0f));
    inner->SetEnabled(false);
    EXPECT_EQ(turn(), std::pair(-40.0f, -360.0f));
}

TEST_F(UiScrollTest, RestsWhileItsPageOpensFromNothing) {
    view->SetVerticalPosition(0.5f);
    loop.Step(0.02f);
    told.clear();
    // With a scale of zero, points on the screen cannot be turned back into places in the view.
    // The content must neither jump nor tell anything meanwhile.
    for (const Vector3& scale : {Vector3(), Vector3(0.5f, 0.5f, 0), Vector3::One}) {
        view->Object()->SetLocalScale(scale);
        loop.Step(0.02f);
        EXPECT_FLOAT_EQ(view->content->AnchoredPosition().y, -400);
    }
    EXPECT_THAT(told, ElementsAre());
}

TEST_F(UiScrollTest, ItsBarShowsHowMuchIsSeen) {
    view->verticalBar = Add<ScrollBar>("Bar", canvas, {0, 0, 10, 100});
    for (float height : {200, 500}) {
        Rectangle::Of(view->Object())->SetSizeDelta({200, height});
        loop.Step(0.1f);
        // The content stays 1000 high, so the bar fills 0.2 and then 0.5.
        EXPECT_FLOAT_EQ(view->verticalBar->Size(), height / 1000);
    }
}

// ---- listeners written in templates

TEST_F(UiControlTest, TemplatesSayWhatAButtonDoes) {
    AddTemplateReaders();
    Bundle::Load("test", BundleFormat::Write({{"Page", "template", R"(
Page
    rect = bottom-left 0 0 200 100
    + Diary
    Ok
        rect = fill 0 0 100 0
        + Image
        + Button
            clicked = [
                {target = /, method = Write, constant = "ok"},
                {target = /, method = WriteNumber, constant = 7},
                {target = /, method = Missing},
                {target = /, method = WriteNothing}
            ]
)"}}));
    const Ref<Template> page = Assets::Find<Template>("Page");
    SceneObject* first = Instantiate(page->root, canvas->Object());
    auto* button = first->Find("Ok")->Get<Button>();
    // The page is 200 wide, and the rect of the button leaves out 100 of that.
    EXPECT_EQ(Rectangle::Of(*button).Size(), Vector2(100, 100));
    auto* diary = first->Get<Diary>();
    button->Clicked.Add([&] { diary->Write("code"); });
    Tap({50, 50});
    // Listeners from the template run in their order and before the one added by code. The method
    // that does not exist is passed over without stopping those behind it.
    EXPECT_THAT(diary->pages, ElementsAre("ok", "7", "nothing", "code"));

    diary->pages.clear();
    SceneObject* second = Instantiate(first, canvas->Object());
    Tap({50, 50});
    // The copy lies on top and gets the tap. Its listeners write into its own diary, as / means
    // the root of the copy, and the listener added by code was not copied.
    EXPECT_THAT(second->Get<Diary>()->pages, ElementsAre("ok", "7", "nothing"));
    second->Destroy();
    // Takes away what code has added; the listeners from the template stay, as the last check
    // shows.
    button->Clicked.RemoveAll();
    loop.Step(0.1f);
    diary->pages.clear();
    Tap({50, 50});
    EXPECT_THAT(diary->pages, ElementsAre("ok", "7", "nothing"));
    Bundle::Find("test")->Unload();
}
