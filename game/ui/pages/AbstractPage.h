#pragma once

#include "engine/scene/SceneObject.h"
#include "game/common/Messenger.h"
#include "game/ui/pages/PageParam.h"
#include "game/ui/pages/PageTweener.h"

/// How a page is shown: below all others, above them, inside another page, as the mask that keeps fingers
/// off, or above the others and left alone when all pop-ups are closed.
enum class PageType { BasePage, PopPage, TabPage, MaskPage, BlockPage };

/// A screen or pop-up: the component on the root of the template of the same name. PageMgr shows and hides
/// the page. It is the model of its own elements, but a page with a model of its own derives from PageWith.
class AbstractPage : public engine::Component {
public:
    /// The parent of pages inside this one; by default the object "SubPage" below it.
    engine::Ref<engine::SceneObject> ChildrenPageParent;
    bool allowTweenOnBring = true;
    bool allowTweenOnDismiss = true;

    /// The values that the page was shown with, this time and earlier.
    PageParam Param;
    /// Called once when the page has closed.
    engine::Event<> Callback_OnFinishDismiss;

    const engine::Text& PageName() const { return _pageName; }
    PageType Type() const { return _type; }
    /// Whether the page is open, from the beginning of its entrance to the end of its exit.
    bool Shown() const { return _state != State::Hidden; }
    /// Whether the page has finished its entrance and has not begun to close.
    bool IsFinishedBringIn() const { return _state == State::Shown; }
    bool IsLeaving() const { return _state == State::Dismissing; }
    /// Whether a page around this element opens or closes. Taps on the element are not meant then.
    static bool IsMovingAround(const engine::SceneObject& element);
    /// The page inside which this one is shown.
    AbstractPage* ParentPage() const { return _parentPage; }
    AbstractPage* CurrentShownTabPage() const { return _tabPage; }

    /// Opens the page, also while it closes. One that is open already is only refreshed with the new values.
    void Show(std::string_view pageName, PageType pageType, const PageParam& param);
    /// Closes the page. One that has not finished its entrance stays.
    void Hide();
    /// Closes the page; one that has not finished its entrance closes after that.
    void HideOnceShown();
    /// Shows a page inside this one, in place of the previous one. None when there is no such page.
    virtual AbstractPage* ShowTabPage(std::string_view pageName, const PageParam& param = {});

    void OnCreated() final;  // subclasses have OnCreate instead
    void OnDestroyed() override;

protected:
    // Subclasses override these. They are called in this order:
    virtual void OnCreate() {}   // before the page is shown for the first time
    virtual void OnRefresh() {}  // whenever the page is shown, also when it is open already
    virtual void OnBringIn() {}
    virtual void OnFinishBringIn() {}
    virtual void OnDismiss() {}
    virtual void OnFinishDismiss() {}

    virtual engine::Ref<engine::Shared> CreateModel() { return this; }
    /// Closes the page that is shown inside this one.
    void HideTabPage();

    /// What an open page begins to `Listen` to ends when it closes.
    engine::Listening& LongListening() override { return Shown() ? _whileShown : Component::LongListening(); }

private:
    enum class State { Hidden, BringingIn, Shown, Dismissing };

    bool IsMoving() const;
    void Init();
    void BringIn();
    void FinishBringIn();
    void FinishDismiss();
    void OnTweenFinished();
    bool Play(bool forward, bool isAllowed);
    void Do(void (AbstractPage::*step)(), const GameEvent<engine::Text>* event = nullptr);

    engine::Text _pageName;
    PageType _type = PageType::BasePage;
    State _state = State::Hidden;
    bool _inited = false;
    bool _hidesOnceShown = false;
    /// A tab page that opens while the page around it stands still has no tweeners: until this moment, taps
    /// on it were meant for what had its place.
    double _settledFrom = 0;
    std::vector<engine::Ref<PageTweener>> _tweens;
    engine::Listening _whileShown;
    engine::Ref<AbstractPage> _parentPage;
    engine::Ref<AbstractPage> _tabPage;
};
