#include "game/ui/pages/AbstractPage.h"

#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "game/common/Messenger.h"
#include "game/common/TransformHelper.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PageTweener.h"

using namespace engine;

void AbstractPage::OnCreated() {
    PageMgr::Register(this);
    if (auto* view = Object()->Get<UIBinding::RootModelView>())
        view->SetContext(CreateModel(), false);
    else
        Log::Error("RootModelView not exit", this);
}

void AbstractPage::OnDestroyed() {
    const bool isLeaving = _state == State::Dismissing;
    if (Shown() && !isLeaving && !Scenes::IsQuitting()) OnDismiss();
}

void AbstractPage::Show(std::string_view pageName, PageType pageType, const PageParam& param) {
    Param.Merge(param);
    _pageName = pageName;
    _type = pageType;
    if (Shown()) return OnRefresh();
    Init();
    Object()->SetActive(true);
    BringIn();
}

void AbstractPage::Init() {
    if (_inited) return;
    for (PageTweener* tween : Object()->GetAllInChildren<PageTweener>(true)) {
        tween->OnFinish.Add({this, &AbstractPage::OnTweenFinished});
        _tweens.push_back(tween);
    }
    OnCreate();
    _inited = true;
}

void AbstractPage::BringIn() {
    _state = State::BringingIn;
    OnRefresh();
    OnBringIn();
    Messenger::Broadcast("PageBringInEvt", _pageName);
    if (!allowTweenOnBring || !Play(true)) FinishBringIn();
}

void AbstractPage::FinishBringIn() {
    _state = State::Shown;
    OnFinishBringIn();
    Messenger::Broadcast("PageFinishBringInEvt", _pageName);
}

void AbstractPage::Hide() {
    if (!IsFinishedBringIn()) return;
    HideTabPage();
    Dismiss();
}

void AbstractPage::Dismiss() {
    _state = State::Dismissing;
    OnDismiss();
    Messenger::Broadcast("PageDismissEvt", _pageName);
    if (!allowTweenOnDismiss || !Play(false)) FinishDismiss();
}

void AbstractPage::FinishDismiss() {
    _state = State::Hidden;
    Object()->SetActive(false);
    OnFinishDismiss();
    Messenger::Broadcast("PageFinishDismissEvt", _pageName);
    std::exchange(Callback_OnFinishDismiss, {}).Invoke();
}

/// The first tween that ends finishes the step.
void AbstractPage::OnTweenFinished() {
    if (_state == State::BringingIn)
        FinishBringIn();
    else if (_state == State::Dismissing)
        FinishDismiss();
}

/// False when there is nothing to play.
bool AbstractPage::Play(bool forward) {
    bool isPlaying = false;
    for (const auto& tween : _tweens) {
        if (!tween) continue;
        forward ? tween->PlayForward() : tween->PlayReverse();
        isPlaying = true;
    }
    return isPlaying;
}

void AbstractPage::HideTabPage() {
    if (_tabPage) _tabPage->Hide();
    _tabPage = nullptr;
}

AbstractPage* AbstractPage::ShowTabPage(std::string_view pageName, const PageParam& param) {
    if (!ChildrenPageParent) ChildrenPageParent = TransformHelper::FindChild(Object(), "SubPage");
    if (_tabPage && _tabPage->PageName() != pageName) HideTabPage();
    AbstractPage* page = PageMgr::GetPage(pageName, ChildrenPageParent);
    if (!page) return nullptr;
    page->_parentPage = this;
    _tabPage = page;
    page->Show(pageName, PageType::TabPage, param);
    return page;
}
