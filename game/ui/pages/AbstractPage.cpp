#include "game/ui/pages/AbstractPage.h"

#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/common/MessengerName.h"
#include "game/common/TransformHelper.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

/// Seconds in which the second tap of a double tap comes.
constexpr double DoubleTap = 0.3;

}  // namespace

void AbstractPage::OnCreated() {
    PageMgr::Register(this);
    UIBinding::RootModelView::ShowBeside(*this, CreateModel());
}

void AbstractPage::OnDestroyed() {
    PageMgr::Forget(this);
    if (Shown() && !IsLeaving() && !Scenes::IsQuitting()) OnDismiss();
    _whileShown.End();
}

void AbstractPage::Show(std::string_view pageName, PageType pageType, const PageParam& param) {
    FinishDismiss();  // a page that still closes opens anew
    if (!IsAlive()) return;
    Param.Merge(param);
    if (_pageName != pageName) _pageName = pageName;  // the caller's name may be the page's own text
    _type = pageType;
    _hidesOnceShown = false;
    if (Shown()) return Do(&AbstractPage::OnRefresh);
    Init();
    Object()->SetActive(true);
    BringIn();
}

void AbstractPage::Init() {
    if (std::exchange(_inited, true)) return;
    for (PageTweener* tween : Object()->GetAllInChildren<PageTweener>(true)) {
        tween->OnFinish.Add({this, &AbstractPage::OnTweenFinished});
        _tweens.push_back(tween);
    }
    Do(&AbstractPage::OnCreate);
}

/// Runs one step of showing or hiding. An error in it must not leave the page on the screen forever. The step
/// may also destroy the page.
void AbstractPage::Do(void (AbstractPage::*step)(), const GameEvent<Text>* event) {
    if (!IsAlive()) return;
    Contain([&] { (this->*step)(); }, this);
    if (event) Contain([&] { Messenger::Broadcast(*event, _pageName); }, this);
}

void AbstractPage::BringIn() {
    _state = State::BringingIn;
    Do(&AbstractPage::OnRefresh);
    Do(&AbstractPage::OnBringIn, &MessengerName::MSG_PageBringInEvt);
    if (!Play(true, allowTweenOnBring)) FinishBringIn();
}

void AbstractPage::FinishBringIn() {
    _state = State::Shown;
    Do(&AbstractPage::OnFinishBringIn, &MessengerName::MSG_PageFinishBringInEvt);
    if (_hidesOnceShown) Hide();
}

void AbstractPage::HideOnceShown() {
    _hidesOnceShown = true;
    Hide();
}

void AbstractPage::Hide() {
    if (!IsFinishedBringIn()) return;
    _state = State::Dismissing;
    HideTabPage();
    _whileShown.End();
    Do(&AbstractPage::OnDismiss, &MessengerName::MSG_PageDismissEvt);
    if (IsLeaving() && !Play(false, allowTweenOnDismiss)) FinishDismiss();
}

void AbstractPage::FinishDismiss() {
    if (!IsAlive() || !IsLeaving()) return;
    _state = State::Hidden;
    Object()->SetActive(false);
    // The callbacks may show the page again.
    const auto callback = std::exchange(Callback_OnFinishDismiss, {});
    Do(&AbstractPage::OnFinishDismiss, &MessengerName::MSG_PageFinishDismissEvt);
    callback.InvokeContained();
}

/// The first tween that ends finishes the step.
void AbstractPage::OnTweenFinished() {
    if (_state == State::BringingIn)
        FinishBringIn();
    else
        FinishDismiss();
}

/// Plays the page's tweeners. False when there are none; then the page is moved to their end immediately.
bool AbstractPage::Play(bool forward, bool isAllowed) {
    bool isPlaying = false;
    for (const auto& tween : _tweens) {
        if (!tween) continue;
        forward ? tween->PlayForward() : tween->PlayReverse();
        if (!isAllowed) tween->Skip();
        isPlaying = isAllowed;
    }
    return isPlaying;
}

bool AbstractPage::IsMoving() const {
    return _state == State::BringingIn || IsLeaving() || Time::SinceStart() < _settledFrom;
}

bool AbstractPage::IsMovingAround(const SceneObject& element) {
    const auto* page = element.GetInParents<AbstractPage>();
    while (page && !page->IsMoving()) page = page->Object()->GetInParents<AbstractPage>(false);
    return page != nullptr;
}

void AbstractPage::HideTabPage() {
    if (_tabPage) _tabPage->HideOnceShown();
    _tabPage = nullptr;
}

AbstractPage* AbstractPage::ShowTabPage(std::string_view pageName, const PageParam& param) {
    if (!ChildrenPageParent) ChildrenPageParent = TransformHelper::FindChild(Object(), "SubPage");
    if (_tabPage && _tabPage->PageName() != pageName) HideTabPage();
    const Ref<AbstractPage> page = PageMgr::GetPage(pageName, ChildrenPageParent);
    if (!page) return nullptr;
    if (IsFinishedBringIn() && page != _tabPage) page->_settledFrom = Time::SinceStart() + DoubleTap;
    page->_parentPage = this;
    _tabPage = page;
    page->Show(pageName, PageType::TabPage, param);
    return page;
}
