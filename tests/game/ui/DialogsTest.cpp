/*
 * Asks questions through the static functions of UGUIDialogPage, taps the page's buttons by
 * calling their handlers directly, and compares which callbacks ran. One dialog page serves all
 * questions, so each Show has to replace the texts and callbacks of the one before. Callbacks
 * append words to one string, which thereby records both their number and their order. The last
 * test does the same for the mask page, with time advanced in small steps.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/scene/Time.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PageTweeners.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/pages/UGUIMaskPage.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;

namespace {

struct Dialogs : testing::Test {
    Engine engine;
    SceneObject* ui = SceneObject::Create("UI");
    // Add() puts the page under ui, so ui has to be declared before it.
    UGUIDialogPage* dialog = Add<UGUIDialogPage>("ConfirmPage");
    std::string calls;

    Dialogs() { PageMgr::SetUIParent(ui); }

    template <class Page>
    Page* Add(const char* name) {
        return AddPage<Page>(name, ui);
    }
    // Only the pointer to the name is kept, so pass a string literal. The space at its end
    // separates the words in calls.
    Callable<void()> Call(const char* name) {
        return [this, name] { calls += name; };
    }
    void Ask() {
        // The left button gets no text of its own and falls back to "Cancel".
        UGUIDialogPage::Show("Buy", "BuyMsg", nullptr, {nullptr, Call("no ")}, {"Pay", Call("yes ")});
    }
};

TEST_F(Dialogs, OnlyTheTappedButtonCounts) {
    Ask();
    EXPECT_EQ(dialog->BtnNum, 2);
    EXPECT_EQ(dialog->LeftBtnTxt.Value, "Cancel");
    PageMgr::HideAllPopPage();
    EXPECT_EQ(calls, "") << "nobody agreed to pay";
    Ask();
    dialog->OnTapRightBtn();
    Ask();
    dialog->OnTapLeftBtn();
    Ask();
    // Closing a question with two buttons is no answer: neither callback runs.
    dialog->OnTapClose();
    EXPECT_EQ(calls, "yes no ");

    UGUIDialogPage::Show("News", "NewsMsg", nullptr, {nullptr, Call("read ")}, {.cancelable = false});
    EXPECT_EQ(dialog->CenterBtnTxt.Value, "Ok");
    dialog->OnTapClose();
    EXPECT_TRUE(dialog->Shown());
    // With a single button there is nothing to decide, so hiding the page from outside runs its
    // callback. With two buttons, as above, it must not.
    PageMgr::HideAllPopPage();
    EXPECT_EQ(calls, "yes no read ");
}

TEST_F(Dialogs, HandlerMayAskAgain) {
    // The callback opens the next question while the first is still being answered. The closing of
    // the first must not hide the second or wipe its callbacks, and the small print must not
    // remain.
    UGUIDialogPage::Show("One", "", "Small print", {"Next", [&] { Ask(); }});
    dialog->OnTapCenterBtn();
    EXPECT_EQ(dialog->Title.Value, "Buy");
    EXPECT_EQ(dialog->SubMessage.Value, "");
    dialog->OnTapRightBtn();
    EXPECT_EQ(calls, "yes ");
}

TEST_F(Dialogs, WhatComesByItselfWaitsForTheOpenQuestion) {
    const Callable<void()> tell = [] { UGUIDialogPage::Show("Lost", "", nullptr, {}); };
    Ask();
    // The same callable is handed over twice while a question is open; it has to wait for the
    // answer and then be shown just once.
    for (int time = 0; time < 2; ++time) UGUIDialogPage::WhenFree(tell);
    engine.Step(0);
    EXPECT_EQ(dialog->Title.Value, "Buy");
    dialog->OnTapRightBtn();
    EXPECT_EQ(calls, "yes ");
    engine.Step(0);
    EXPECT_EQ(dialog->Title.Value, "Lost");
    dialog->OnTapCenterBtn();
    engine.Step(0);
    EXPECT_FALSE(dialog->Shown()) << "it is the same";
}

TEST_F(Dialogs, TapsWaitUntilItHasComeIn) {
    dialog->Object()->Add<PageScaleTweener>();
    Ask();
    // Comes while the page is still scaling in, so it must not count; the tap after the 0.3
    // seconds does.
    dialog->OnTapLeftBtn();
    engine.Step(0);
    engine.Step(0.3f);
    dialog->OnTapRightBtn();
    engine.Step(0);
    engine.Step(0.3f);
    EXPECT_EQ(calls, "yes ");
}

TEST_F(Dialogs, MaskShowsItsSignOnlyInLongWaits) {
    auto* mask = Add<UGUIMaskPage>("MaskPage");
    mask->circle = Rectangle::Create("Circle", mask->Object())->Object()->Add<Image>();
    // Game time stands still, so the mask has to measure its delays in real time.
    Time::SetScale(0);
    const auto wait = [&](float seconds) {
        // The limit of 0.01 absorbs rounding: 0.5 seconds make 10 steps, where a comparison with 0
        // could add another.
        for (float left = seconds; left > 0.01f; left -= 0.05f) engine.Step(0.05f);
    };
    const auto opacity = [&] { return mask->circle->Color().a; };
    UGUIMaskPage::ShowMaskPage();
    wait(0.5f);
    // Shows are not counted: the single hide below ends both.
    UGUIMaskPage::ShowMaskPage();
    EXPECT_EQ(opacity(), 0);
    UGUIMaskPage::HideMaskPage();
    EXPECT_FALSE(mask->Shown());

    UGUIMaskPage::ShowMaskPage();
    wait(1.1f);
    UGUIMaskPage::HideMaskPage();
    // The sign had just appeared when the hide came, so the page outlives the call and goes only
    // during the next second.
    wait(0.3f);
    EXPECT_EQ(opacity(), 1) << "it stays long enough to be seen";
    wait(1);
    EXPECT_FALSE(mask->Shown());
}

}  // namespace
