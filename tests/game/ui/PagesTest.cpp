/*
 * Checks the life of pages: showing, refreshing, hiding, their order, tabs, parameters, events and
 * tweens. Tests add pages under a UI object and drive them through PageMgr by name, while logging
 * pages note the calls they get and a listener notes the broadcast messages. Pages without a
 * tweener come and go within the call itself. Those with one need stepped frames, and requests
 * that arrive in the meantime have to be sorted out.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/scene/Time.h"
#include "engine/ui/Rectangle.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PageTweeners.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct PageEvents : Shared {
    std::string all;

    // The letter is a template argument, so that one function yields a separate handler for each
    // message; the handlers themselves are told only the page's name.
    template <char Event>
    void Hear(Text pageName) {
        all += pageName.Str() + ":" + Event + " ";
    }
};

struct PagesFixture : testing::Test {
    Engine engine;
    SceneObject* ui = SceneObject::Create("UI");

    PagesFixture() { PageMgr::SetUIParent(ui); }

    template <class T = LoggingPage>
    T* Add(const char* name, SceneObject* parent = nullptr) {
        return AddPage<T>(name, parent ? parent : ui);
    }
    // Each frame lasts 0.05 s, so two frames are 0.1 s and twenty are a full second.
    void Pass(int frames) {
        while (frames-- > 0) engine.Step(0.05f);
    }
};

TEST_F(PagesFixture, PageComesAndGoes) {
    auto* page = Add("Shop");
    const auto heard = Make<PageEvents>();
    Messenger::AddListener(MessengerName::MSG_PageBringInEvt, heard.Get(), &PageEvents::Hear<'b'>);
    Messenger::AddListener(MessengerName::MSG_PageFinishBringInEvt, heard.Get(), &PageEvents::Hear<'B'>);
    Messenger::AddListener(MessengerName::MSG_PageDismissEvt, heard.Get(), &PageEvents::Hear<'d'>);
    Messenger::AddListener(MessengerName::MSG_PageFinishDismissEvt, heard.Get(), &PageEvents::Hear<'D'>);
    int calls = 0;
    EXPECT_EQ(PageMgr::ShowPopPage("Shop", {{"gold", 5}}), page);
    page->Callback_OnFinishDismiss.Add([&] { ++calls; });
    // Showing a page that is already shown merges the new parameters into the old ones and
    // refreshes it; it does not come in again, and "gold" is still there.
    PageMgr::ShowPopPage("Shop", {{"tab", "guns"}});
    EXPECT_EQ(page->Param.TryGet<int>("gold"), 5);
    EXPECT_EQ(page->Param.TryGet<Text>("tab"), "guns");
    // A null value removes the parameter instead of storing a null.
    PageMgr::RefreshPopPage("Shop", {{"gold", nullptr}});
    EXPECT_FALSE(page->Param.ContainsKey("gold"));
    // Empty callables, null references and empty texts count as nothing too, so ContainsKey means
    // that there is a usable value.
    for (const Boxed& nothing : {Boxed(Callable<void()>()), Boxed(Ref<AbstractPage>()), Boxed(Text())})
        EXPECT_FALSE(PageParam({{"tab", nothing}}).ContainsKey("tab"));
    PageMgr::Hide("Shop");
    // The three refreshes come from the first showing, the second one and RefreshPopPage.
    EXPECT_THAT(page->log, ElementsAre("create", "refresh", "bring in", "came in", "refresh", "refresh",
                                       "dismiss", "gone"));
    EXPECT_EQ(heard->all, "Shop:b Shop:B Shop:d Shop:D ");
    EXPECT_FALSE(PageMgr::IsPageActice("Shop"));
    PageMgr::ShowPopPage("Shop");
    // The page is dismissed a second time, but the callback belonged to the first dismissal only,
    // so the count stays 1.
    PageMgr::Hide("Shop");
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(PageMgr::ShowPopPage("NoSuchPage"), nullptr);
}

TEST_F(PagesFixture, PagesLieInTheOrderOfTheirRole) {
    auto* hangar = Add("Hangar");
    auto* map = Add("Map");
    auto* mail = Add("Mail");
    auto* gift = Add("Gift");
    PageMgr::ShowPopPage("Mail");
    PageMgr::ShowPopPage("Gift");
    PageMgr::ShowBasePage("Hangar");
    // Showing it again brings it in front of the page opened later.
    PageMgr::ShowPopPage("Mail");
    // The base page was shown after the others and still lies behind them.
    EXPECT_EQ(hangar->Object()->ChildIndex(), 0);
    EXPECT_GT(mail->Object()->ChildIndex(), gift->Object()->ChildIndex());
    PageMgr::ShowBasePage("Map");
    EXPECT_FALSE(hangar->Shown());
    EXPECT_EQ(map->Object()->ChildIndex(), 0);

    // A base page replaces only the one under the same parent, whereas hiding all pop pages also
    // reaches those under the former parent.
    PageMgr::SetUIParent(SceneObject::Create("Next UI"));
    PageMgr::ShowBasePage("Hangar");
    EXPECT_TRUE(map->Shown()) << "it belongs to another screen";
    PageMgr::HideAllPopPage();
    EXPECT_FALSE(mail->Shown() || gift->Shown());
}

TEST_F(PagesFixture, TabsReplaceEachOther) {
    auto* shop = Add("Shop");
    // The place for tabs lies two levels down, so it must be found by name below the page and not
    // just among its direct children.
    SceneObject* place = SceneObject::Create("SubPage", SceneObject::Create("Body", shop->Object()));
    auto* planes = Add("Planes");
    auto* guns = Add("Guns");
    EXPECT_EQ(PageMgr::ShowPopTabPage("Shop", "Planes", {{"level", 3}}), planes);
    EXPECT_EQ(planes->Object()->Parent(), place);
    EXPECT_EQ(planes->Param.TryGet<int>("level"), 3);
    EXPECT_EQ(shop->ShowTabPage("Guns"), guns);
    EXPECT_FALSE(planes->Shown());
    PageMgr::Hide("Shop");
    // Hiding the outer page hides the tab in it as well.
    EXPECT_FALSE(guns->Shown());
}

TEST_F(PagesFixture, PagesAreToldWhatTheirParamsSay) {
    std::vector<std::string> complaints;
    const LogNotes hear{complaints, LogNotes::Complaints};
    auto* page = Add<CouponPage>("CouponPage");
    // The page is found by its type, and its own arguments take the place of a parameter list; the
    // share that is left out becomes 0.5.
    EXPECT_EQ(PageMgr::ShowPopPage<CouponPage>("A1"), page);
    EXPECT_EQ(page->told.code, "A1");
    EXPECT_EQ(page->told.share, 0.5f);
    page->Hide();
    // Values are converted to the types the page expects: the number 7 becomes a text and the
    // whole number 1 a fraction, without a complaint.
    PageMgr::ShowPopPage("CouponPage", {{"code", 7}, {"share", 1}});
    EXPECT_EQ(page->told.code, "7") << "scripts have other numbers";
    EXPECT_EQ(page->told.share, 1);
    EXPECT_THAT(complaints, ElementsAre());
    // A misspelled parameter and an unknown page name do not stop the game, but each leaves one
    // complaint with the wrong name in it.
    PageMgr::ShowPopPage("CouponPage", {{"cod", "B2"}});
    PageMgr::Hide("CuponPage");
    EXPECT_THAT(complaints, ElementsAre(HasSubstr("\"cod\""), HasSubstr("\"CuponPage\"")));
}

TEST_F(PagesFixture, PagesHearOfEventsWhileTheyAreShown) {
    auto* page = Add<CouponPage>("CouponPage");
    const auto update = [] { Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate); };
    for (int show = 1; show <= 2; ++show) {
        update();
        PageMgr::ShowPopPage("CouponPage");
        update();
        EXPECT_EQ(page->updates, show);
        if (show == 1) page->Hide();
    }
    // Four messages were sent. The first came before the page was ever shown; from then on this
    // counter hears them even while the page is hidden, which makes 3, while the other counter got
    // only 2.
    EXPECT_EQ(page->updatesInAll, 3);
    page->Object()->DestroyNow();
    // The last listener is gone with the page, and with it the event's entry in the table.
    EXPECT_FALSE(Messenger::EventTable().contains("UserProfileUpdate"));
}

TEST_F(PagesFixture, TweensRunInRealTimeAndBothWays) {
    auto* page = Add("Shop");
    auto* opacity = page->Object()->Add<GroupOpacity>();
    page->Object()->Add<PageAlphaTweener>();
    // Game time stands still, as in a pause; pages must move nevertheless.
    Time::SetScale(0);
    PageMgr::ShowPopPage("Shop");
    // An empty step starts the tween, so the next 0.1 s counts in full.
    engine.Step(0);
    engine.Step(0.1f);
    EXPECT_GT(opacity->Opacity(), 0.5f);
    EXPECT_LT(opacity->Opacity(), 1);
    PageMgr::Hide("Shop");
    EXPECT_NE(page->log.back(), "dismiss") << "it has not come in yet";
    // Together 0.21 s, which is enough to finish coming in; only then is the waiting dismissal
    // carried out.
    engine.Step(0.11f);
    EXPECT_EQ(page->log.back(), "dismiss");
    engine.Step(0);
    engine.Step(0.1f);
    EXPECT_TRUE(page->Shown());
    EXPECT_LT(opacity->Opacity(), 0.5f);
    engine.Step(0.11f);
    EXPECT_FALSE(page->Shown());
}

TEST_F(PagesFixture, TheLastOneThatWasAskedForStays) {
    const auto add = [this](const char* name) {
        auto* page = Add(name);
        page->Object()->Add<GroupOpacity>();
        page->Object()->Add<PageAlphaTweener>();
        return page;
    };
    auto* hangar = add("Hangar");
    auto* closeUp = add("CloseUp");
    PageMgr::ShowBasePage("Hangar");
    Pass(10);
    // Each request comes 0.1 s after the one before, while the tweens are still running, so
    // comings and goings overlap.
    for (const char* page : {"CloseUp", "Hangar", "CloseUp", "Hangar"}) {
        PageMgr::ShowBasePage(page);
        Pass(2);
    }
    Pass(20);
    EXPECT_TRUE(hangar->IsFinishedBringIn());
    // An earlier fade-out that was still at work would leave the page shown but partly
    // transparent.
    EXPECT_EQ(hangar->Object()->Get<GroupOpacity>()->Opacity(), 1);
    EXPECT_FALSE(closeUp->Shown());

    hangar->Hide();
    // The refresh arrives during the fade-out and must neither stop it nor bring the page back.
    PageMgr::RefreshPopPage("Hangar", {});
    Pass(20);
    EXPECT_FALSE(hangar->Shown()) << "it was only to show something else";
}

TEST_F(PagesFixture, PageMakesItsModel) {
    auto* page = Add<GreetingPage>("Welcome");
    // The model exists before the page is first shown, and the view is bound to that same object.
    EXPECT_EQ(page->StandardModel()->Greeting.Value, "Hello from Welcome");
    EXPECT_EQ(page->Object()->Get<UIBinding::RootModelView>()->Context(), page->StandardModel());
    PageMgr::ShowPopPage("Welcome");
    page->StandardModel()->OnTapClose();
    EXPECT_FALSE(page->Shown());
}

}  // namespace
