/*
 * Puts pages, bindings and models through awkward moments: steps that throw, pages destroyed or
 * shown again in their own callbacks, a model replaced during its own action. Pages are created
 * under ui and opened through PageMgr by name, and UnrulyPage's log tells which steps ran. A page
 * without a tweener goes through its opening steps inside the show call, so many checks need no
 * engine.Step.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Error.h"
#include "engine/scene/Instantiate.h"
#include "game/ui/binding/ClickBindings.h"
#include "game/ui/binding/ListBindings.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PageTweeners.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/pages/UGUIMaskPage.h"
#include "tests/game/ui/UnrulyPages.h"

using namespace engine;

namespace {

struct UnrulyPages : testing::Test {
    Engine engine;
    SceneObject* ui = SceneObject::Create("UI");

    UnrulyPages() { PageMgr::SetUIParent(ui); }

    template <class T = UnrulyPage>
    T* Add(const char* name) {
        return AddView(name)->Object()->template Add<T>();
    }
    UIBinding::RootModelView* AddView(const char* name) {
        return Rectangle::Create(name, ui)->Object()->Add<UIBinding::RootModelView>();
    }
};

TEST_F(UnrulyPages, StepsThatFailLeaveNoPageOnTheScreen) {
    for (const char* step : {"create", "refresh", "enter", "entered", "leave", "left"}) {
        auto* page = Add(step);
        page->does[step] = [] { throw Error("on purpose"); };
        int calls = 0;
        PageMgr::ShowPopPage(step)->Callback_OnFinishDismiss.Add([&] { ++calls; });
        PageMgr::Hide(step);
        // The failing step is in the log because it is noted first. The steps after it must still
        // run, up to the callback, which comes once.
        EXPECT_EQ(page->log, "create refresh enter entered leave left ");
        EXPECT_FALSE(page->Shown() || page->Object()->IsActive()) << step;
        EXPECT_EQ(calls, 1) << step;
    }
}

TEST_F(UnrulyPages, APageMayBeShownAgainWhenItHasLeft) {
    auto* page = Add("Page");
    std::string calls;
    page->does["left"] = [&] {
        // Cleared first, or the next leaving would open the page yet again.
        page->does.clear();
        // This callback belongs to the second showing, so the leaving that is under way must not
        // call it.
        PageMgr::ShowPopPage("Page")->Callback_OnFinishDismiss.Add([&] { calls += "second "; });
    };
    PageMgr::ShowPopPage("Page")->Callback_OnFinishDismiss.Add([&] { calls += "first "; });
    page->Hide();
    EXPECT_EQ(calls, "first ");
    page->Hide();
    EXPECT_EQ(calls, "first second ");
}

TEST_F(UnrulyPages, PagesMayBeDestroyedInAnyOfTheirSteps) {
    // Destruction adds a leave if the page has not had one, but no left: killed in refresh it
    // skips enter, killed in leave it gets no second leave.
    const std::pair<const char*, const char*> cases[] = {
        {"refresh", "create refresh leave "},
        {"enter", "create refresh enter leave "},
        {"entered", "create refresh enter entered leave "},
        {"leave", "create refresh enter entered leave "},
        {"left", "create refresh enter entered leave left "}};
    for (const auto& [step, expected] : cases) {
        const Ref<UnrulyPage> page = Add("Page");
        page->does[step] = [] { PageMgr::Unload(); };
        // Null in the first three cases, where the page dies while it is being shown; in the last
        // two it dies in the Hide below.
        const bool isShown = PageMgr::ShowPopPage("Page");
        EXPECT_EQ(isShown, page->IsAlive()) << step;
        PageMgr::Hide("Page");
        EXPECT_FALSE(page) << step;
        // A Ref to a destroyed page is false, yet the log can still be read through it.
        EXPECT_EQ(page->log, expected);
    }
}

TEST_F(UnrulyPages, ATabMayCloseThePageAroundIt) {
    auto* shop = Add("Shop");
    auto* tab = Add("Tab");
    PageMgr::ShowPopTabPage("Shop", "Tab");
    // Hides the shop from within its own hiding; the log must still hold leave and left once each.
    tab->does["leave"] = [&] { shop->Hide(); };
    shop->Hide();
    EXPECT_EQ(shop->log, "create refresh enter entered leave left ");
}

TEST_F(UnrulyPages, ASecondTapIsNotMeantForTheTabThatHasJustCome) {
    Add("Team"), Add("Search");
    const SceneObject* members = Add("Members")->Object();
    PageMgr::ShowPopTabPage("Team", "Search");
    engine.Step(1);
    PageMgr::ShowPopTabPage("Team", "Members");
    engine.Step(0.1f);
    EXPECT_TRUE(AbstractPage::IsMovingAround(*members));
    // That makes 0.6 seconds since the switch; at 0.1 the new tab still counted as moving.
    engine.Step(0.5f);
    EXPECT_FALSE(AbstractPage::IsMovingAround(*members));
}

TEST_F(UnrulyPages, TheWayBackLeadsThroughAPagesOwnName) {
    const char* names[] = {"a hangar with a name of many letters", "a map with a name of many letters"};
    auto* hangar = Add(names[0]);
    auto* map = Add(names[1]);
    for (const char* name : names) PageMgr::ShowBasePage(name);
    // From here the pages' own names are passed instead of the literals. The order is hangar, map,
    // hangar, map, so the map must be the one left.
    PageMgr::ShowBasePage(hangar->PageName());
    PageMgr::ShowBasePage(map->PageName());
    EXPECT_TRUE(!hangar->Shown() && map->Shown());
}

TEST_F(UnrulyPages, PagesThatComeInWithoutMovingAreSeen) {
    auto* page = Add("Page");
    const auto* opacity = page->Object()->Add<GroupOpacity>();
    page->Object()->Add<PageAlphaTweener>();
    page->allowTweenOnBring = false;
    PageMgr::ShowPopPage("Page");
    page->Hide();
    engine.Step(0);
    engine.Step(0.3f);
    EXPECT_EQ(opacity->Opacity(), 0);
    // Leaving has faded the page to 0. This showing has no tween to raise it, so the opacity must
    // be 1 at once.
    PageMgr::ShowPopPage("Page");
    EXPECT_EQ(opacity->Opacity(), 1);
}

TEST_F(UnrulyPages, ACopyHasAListOfItsOwn) {
    auto* page = Add<PilotsPage>("Page");
    auto* copy = Instantiate(page->Object(), ui)->Get<PilotsPage>();
    const auto pilot = Make<PilotRow>();
    copy->Pilots.Add(pilot);
    // The copied list must report to itself: the click selects in the copy and leaves the
    // original's selection null.
    pilot->ClickItem();
    EXPECT_EQ(copy->Pilots.SelectedItem, pilot);
    EXPECT_EQ(page->Pilots.SelectedItem, nullptr);
}

TEST_F(UnrulyPages, DestroyedPagesLeaveTheMemory) {
    const auto canary = Make<LeaderModel>();
    // No step is called never, so the function does not run. It only holds a second reference to
    // canary, which goes when the page's memory is freed.
    Add("Page")->does["never"] = [canary] {};
    PageMgr::ShowPopPage("Page")->Object()->DestroyNow();
    engine.Step(0);
    EXPECT_FALSE(canary->HasSeveralOwners());
}

TEST_F(UnrulyPages, AnotherQuestionDoesNotChangeTheOneThatIsSeen) {
    auto* dialog = Add<UGUIDialogPage>("ConfirmPage");
    std::string calls;
    UGUIDialogPage::Show("Quit", "", nullptr, {"No"}, {"Quit", [&] { calls += "quit "; }});
    // Asked while the first question is open, this must change neither its title nor its buttons.
    UGUIDialogPage::Show("Buy", "", nullptr, {"No"}, {"Pay", [&] { calls += "pay "; }},
                         {.cancelable = false});
    EXPECT_EQ(dialog->Title.Value, "Quit");
    dialog->OnTapRightBtn();
    EXPECT_EQ(calls, "quit ");
}

TEST_F(UnrulyPages, TheMaskBeginsAnewWhoeverTookItAway) {
    auto* mask = Add<UGUIMaskPage>("MaskPage");
    mask->circle = Rectangle::Create("Circle", mask->Object())->Object()->Add<Image>();
    UGUIMaskPage::ShowMaskPage();
    for (int i = 0; i < 30; ++i) engine.Step(0.05f);
    EXPECT_EQ(mask->circle->Color().a, 1);
    // Hidden through PageMgr and not by the mask's own class. The circle, full after 30 * 0.05 =
    // 1.5 seconds, must still begin at 0 again.
    PageMgr::Hide("MaskPage");
    UGUIMaskPage::ShowMaskPage();
    EXPECT_EQ(mask->circle->Color().a, 0);
}

TEST_F(UnrulyPages, ABrokenElementLeavesTheRestAndTheModelAlone) {
    const auto model = Make<SquadronModel>();
    const auto row = Make<Template>();
    row->root = SceneObject::CreateInert("Row");
    row->root->Add<BrokenBinding>()->Path = "Name";
    auto* list = AddView("List");
    list->SetContext(model, false);
    auto* binding = list->Object()->Add<UGUIItemCollectionBinding>();
    binding->Path = "Pilots";
    binding->Template = row;
    for (int i = 0; i < 2; ++i) model->Pilots.Add(Make<PilotRow>());
    engine.Step(0);
    model->Pilots.Add(Make<PilotRow>());
    // The change reaches the broken binding of the first row. Its error must not come out of the
    // assignment, nor cost the list any of its three rows.
    model->Pilots.GetItem(0)->Name = "Ace";
    EXPECT_EQ(model->Pilots.ItemsCount(), 3);
    EXPECT_EQ(list->Object()->ChildCount(), 3);
}

TEST_F(UnrulyPages, AnActionMayReplaceItsModel) {
    auto* view = AddView("Page");
    auto* button = view->Object()->Add<Button>();
    auto* click = view->Object()->Add<UGUIOnClickBinding>();
    click->Path = "Take";
    click->Params = {"a word that fits into no small text"};
    auto model = Make<ChoiceModel>();
    model->next = [&] {
        // Replaces the model whose Take is still running and binds the click again, yet Take goes
        // on to write its argument into the old model.
        view->SetContext(Make<ChoiceModel>(), true);
        click->UpdateBinding();
    };
    // Hands over the test's own reference, so that the test no longer keeps the model alive.
    view->SetContext(std::exchange(model, nullptr), false);
    engine.Step(0);
    button->Clicked.Invoke();
    EXPECT_TRUE(view->Context());
}

TEST_F(UnrulyPages, TapsOnPagesThatMoveAreNotMeant) {
    const auto model = Make<ChoiceModel>();
    int taps = 0;
    model->next = [&] { ++taps; };
    auto* shop = Add("Shop");
    shop->Object()->Add<GroupOpacity>();
    shop->Object()->Add<PageAlphaTweener>();
    // The tab goes inside the shop and has no tweener of its own, so it is the shop's fading that
    // must block the taps.
    shop->ChildrenPageParent = shop->Object();
    auto* tab = Add("Tab");
    auto* button = SceneObject::Create("Take", tab->Object())->Add<Button>();
    button->Object()->Add<UIBinding::RootModelView>()->SetContext(model, true);
    auto* click = button->Object()->Add<UGUIOnClickBinding>();
    click->Path = "Take";
    click->Params = {"it"};
    click->ClickInterval = 0;
    PageMgr::ShowPopTabPage("Shop", "Tab");
    engine.Step(0);
    button->Clicked.Invoke();
    EXPECT_EQ(taps, 0);
    engine.Step(0.3f);
    button->Clicked.Invoke();
    EXPECT_EQ(taps, 1);
    shop->Hide();
    button->Clicked.Invoke();
    EXPECT_EQ(taps, 1);
}

TEST_F(UnrulyPages, AChoiceMayComeBeforeItsOption) {
    const auto model = Make<ChoiceModel>();
    const auto offer = [&](std::initializer_list<const char*> names) {
        std::vector<UIBinding::OptionData> options;
        for (const char* name : names) options.push_back({name});
        model->Options = options;
    };
    auto* view = AddView("Choice");
    view->SetContext(model, false);
    const auto* dropdown = view->Object()->Add<Dropdown>();
    view->Object()->Add<UGUIDropdownBinding>()->Path = "Chosen";
    view->Object()->Add<UGUIDropdownOptionBinding>()->Path = "Options";
    model->Chosen = 1;
    offer({"day", "night"});
    engine.Step(0);
    EXPECT_EQ(dropdown->Value(), 1);
    // Only options 0 and 1 exist so far. The dropdown must not cut the 2 down and write that back
    // to the model before storm arrives.
    model->Chosen = 2;
    offer({"day", "night", "storm"});
    EXPECT_EQ(dropdown->Value(), 2);
    EXPECT_EQ(model->Chosen, 2);
}

TEST_F(UnrulyPages, PartsThatARowMakesLaterFollowItsItemToo) {
    auto* row = SceneObject::Create("Row", ui)->Add<UIBinding::ItemModelView>();
    const auto ace = Make<PilotRow>(), rookie = Make<PilotRow>();
    ace->Name = "Ace";
    rookie->Name = "Rookie";
    row->Object()->Add<ShownBinding>()->Path = "Name";
    row->SetContext(ace);
    // Made after the context was set, so it has to find ace by itself; the later switch to rookie
    // reaches it without a step.
    auto* late = SceneObject::Create("Late", row->Object())->Add<ShownBinding>();
    late->Path = "Name";
    engine.Step(0);
    EXPECT_EQ(late->shown, "Ace");
    row->SetContext(rookie);
    EXPECT_EQ(late->shown, "Rookie");
}

}  // namespace
