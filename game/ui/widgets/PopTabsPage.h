#pragma once

#include <array>

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// A pop-up with up to three tabs, each a page of its own, that can open further pages inside it. Tabs
/// replace each other at once: their pages have no tweeners. Pages like this copy the template PopTabs.
class PopTabsPage : public AbstractPage {
public:
    /// -1 when no tab is shown.
    UIBinding::IntProperty ActiveIndex = -1;
    /// A tab without a text is not there.
    UIBinding::Property<engine::Text> BtnText1;
    UIBinding::Property<engine::Text> BtnText2;
    UIBinding::Property<engine::Text> BtnText3;
    UIBinding::BoolProperty BackVisible;
    UIBinding::BoolProperty CloseVisible;

    /// Other pages than before begin anew.
    void SetTapPages(const engine::Text& tab1, const engine::Text& tab2, const engine::Text& tab3);

    virtual void OnTapBtn(int index);
    /// To the page from which this one was opened.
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
