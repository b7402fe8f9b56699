#pragma once

#include <array>

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// A pop-up with up to three tabs, each a page of its own, that can open further pages inside it. Tabs
/// replace each other immediately, since their pages have no tweeners. Pages like this copy the template
/// PopTabs.
class PopTabsPage : public AbstractPage {
public:
    /// The index of the open tab; -1 when there is none.
    UIBinding::IntProperty ActiveIndex = -1;
    /// The texts of the tabs. A tab without a text is hidden.
    UIBinding::Property<engine::Text> BtnText1;
    UIBinding::Property<engine::Text> BtnText2;
    UIBinding::Property<engine::Text> BtnText3;
    UIBinding::BoolProperty BackVisible;
    UIBinding::BoolProperty CloseVisible;

    /// Sets the pages of the tabs. If they differ from the last ones, the open tab closes.
    void SetTapPages(const engine::Text& tab1, const engine::Text& tab2, const engine::Text& tab3);

    virtual void OnTapBtn(int index);
    /// Returns to the page from which this one was opened.
    void OnTapBack();
    void OnTapClose() { Hide(); }

    AbstractPage* ShowTabPage(std::string_view pageName, const PageParam& param = {}) override;

protected:
    void OnDismiss() override;

private:
    void ForgetWay();

    std::array<engine::Text, 3> _tabPages;
    std::vector<engine::Text> _backStack;
};
