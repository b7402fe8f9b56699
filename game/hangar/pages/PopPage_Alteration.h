#pragma once

#include "game/ui/pages/PopPageModel.h"

/// The workshop, a page over the hangar with a tab for each way to improve the player's plane.
class PopPage_AlterationModel : public UIBinding::PopPageModel3 {
public:
    enum Tab { Tech = 1, Blueprints, Lab };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> BKG;

    void OnCreated() override;
    void ClickButton(int index) override;
    void SetPageIndex(int index);
    /// Marks the tab whose page is open now.
    void ShowTab(std::string_view pageName);
};

class PopPage_Alteration : public PageWith<PopPage_AlterationModel> {
public:
    AbstractPage* ShowTabPage(std::string_view pageName, const PageParam& param = {}) override;

protected:
    void OnBringIn() override;
    void OnDismiss() override;
};
