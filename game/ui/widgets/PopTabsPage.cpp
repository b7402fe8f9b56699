/*
 * Tracks the open tab and the way back through pages opened inside it. Taps on tabs and on the
 * back button both go through ShowTabPage, which updates ActiveIndex, _backStack and BackVisible
 * before the base class shows the page.
 */
#include "game/ui/widgets/PopTabsPage.h"

#include <algorithm>

using namespace engine;

void PopTabsPage::SetTapPages(const Text& tab1, const Text& tab2, const Text& tab3) {
    const std::array pages{tab1, tab2, tab3};
    if (_tabPages == pages) return;
    _tabPages = pages;
    ForgetWay();
    HideTabPage();
}

void PopTabsPage::OnTapBtn(int index) {
    ShowTabPage(_tabPages.at(static_cast<size_t>(index)));
    // ShowTabPage knows only the page's name, so if two tabs share a page, this line settles which
    // was tapped.
    ActiveIndex = index;
}

void PopTabsPage::OnTapBack() {
    if (_backStack.empty()) return;
    // A copy, since ShowTabPage pops this entry from the stack.
    const Text last = _backStack.back();
    ShowTabPage(last);
}

AbstractPage* PopTabsPage::ShowTabPage(std::string_view pageName, const PageParam& param) {
    const auto tab = std::find(_tabPages.rbegin(), _tabPages.rend(), pageName);
    // A page that is no tab gives rend, thus 3 - 3 - 1 = -1.
    const int index = static_cast<int>(_tabPages.rend() - tab) - 1;
    const AbstractPage* current = CurrentShownTabPage();
    if (index >= 0 && index != ActiveIndex) {
        ActiveIndex = index;
        ForgetWay();
    } else if (!_backStack.empty() && _backStack.back() == pageName) {
        // Going from A to B pushed A; showing A again is the way back and pops it.
        _backStack.pop_back();
    } else if (current && current->PageName() != pageName) {
        _backStack.push_back(current->PageName());
    }
    BackVisible = !_backStack.empty();
    return AbstractPage::ShowTabPage(pageName, param);
}

void PopTabsPage::OnDismiss() {
    ForgetWay();
    ActiveIndex = -1;
}

void PopTabsPage::ForgetWay() {
    _backStack.clear();
    BackVisible = false;
}
