#pragma once

#include "engine/scene/SceneObject.h"
#include "game/common/Messenger.h"
#include "game/ui/pages/PageParam.h"
#include "game/ui/pages/PageTweener.h"

/// How a page is shown: below all others, above them, inside another page, as the mask that keeps fingers
/// off, or above the others and left alone when all pop-ups are closed.
enum class PageType { BasePage, PopPage, TabPage, MaskPage, BlockPage };

/// A screen or pop-up: the component on the root of the template of the same name. PageMgr shows and hides
/// it. It is the model of its own elements; a page with a model of its own derives from PageWith.
class AbstractPage : public engine::Component {
public:
    /// Where pages inside this one are placed; by default the object "SubPage" below it.
    engine::Ref<engine::SceneObject> ChildrenPageParent;
    bool allowTweenOnBring = true;
    bool allowTweenOnDismiss = true;

    /// What it was told, by this and earlier shows.
    PageParam Param;
    /// Called once, when the page has gone.
    engine::Event<> Callback_OnFinishDismiss;

    const engine::Text& PageName() const { return _pageName; }
    PageType Type() const { return _type; }
    /// From the beginning of a show until it has gone.
    bool Shown() const { return _state != State::Hidden; }
    /// Whether the page has come in and does not leave yet.
    bool IsFinishedBringIn() const { return _state == State::Shown; }
    bool IsLeaving() const { return _state == State::Dismissing; }
    /// Whether a page around this element comes in or leaves: then taps on it are not meant.
    static bool IsMovingAround(const engine::SceneObject& element);
    /// The page that shows this one inside it.
    AbstractPage* ParentPage() const { return _parentPage; }
    AbstractPage* CurrentShownTabPage() const { return _tabPage; }

    /// Brings it in, also while it leaves; one that is shown already is only refreshed with what it is told
    /// now.
    void Show(std::string_view pageName, PageType pageType, const PageParam& param);
    /// A page that has not come in does not leave.
    void Hide();
    /// One that still comes in leaves as soon as it is there.
    void HideOnceShown();
    /// Shows a page inside this one, in place of the one before. None when there is no such page.
    virtual AbstractPage* ShowTabPage(std::string_view pageName, const PageParam& param = {});

    void OnCreated() final;  // pages have OnCreate
    void OnDestroyed() override;

protected:
    // To be overridden, in the order of their calls.
    virtual void OnCreate() {}   // before it is shown for the first time
    virtual void OnRefresh() {}  // whenever it is shown, also while it is there
    virtual void OnBringIn() {}
    virtual void OnFinishBringIn() {}
    virtual void OnDismiss() {}
    virtual void OnFinishDismiss() {}

    virtual engine::Ref<engine::Shared> CreateModel() { return this; }
    /// Leaves the place for pages inside this one empty.
    void HideTabPage();

    /// Hears of an event as long as the page is shown. Call it in OnBringIn:
    /// `Listen(MessengerName::MSG_UserProfileUpdate, &MainPage::RefreshProfile);`
    template <class... Payload, class Page, class... Params>
        requires std::is_base_of_v<AbstractPage, Page>
    void Listen(GameEvent<Payload...> event, void (Page::*method)(Params...)) {
        ListenFor(event, static_cast<Page*>(this), method);
    }
    template <class... Payload, class Target, class Base, class... Params>
    void ListenFor(GameEvent<Payload...> event, Target* target, void (Base::*method)(Params...)) {
        Messenger::AddListener(event, target, method);
        _stopListening.push_back([=] { Messenger::RemoveListener(event, target, method); });
    }

private:
    enum class State { Hidden, BringingIn, Shown, Dismissing };

    bool IsMoving() const { return _state == State::BringingIn || IsLeaving(); }
    void Init();
    void BringIn();
    void FinishBringIn();
    void FinishDismiss();
    void StopListening();
    void OnTweenFinished();
    bool Play(bool forward, bool isAllowed);
    void Do(void (AbstractPage::*step)(), const GameEvent<engine::Text>* event = nullptr);

    engine::Text _pageName;
    PageType _type = PageType::BasePage;
    State _state = State::Hidden;
    bool _inited = false;
    bool _hidesOnceShown = false;
    std::vector<engine::Ref<PageTweener>> _tweens;
    std::vector<std::function<void()>> _stopListening;
    engine::Ref<AbstractPage> _parentPage;
    engine::Ref<AbstractPage> _tabPage;
};
