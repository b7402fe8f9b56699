#pragma once

#include "game/ui/pages/PopPageModel.h"

/// Over the hangar: all that makes the player's plane better, a tab for each way.
class PopPage_AlterationModel : public UIBinding::PopPageModel3 {
public:
    enum Tab { Tech = 1, Blueprints, Lab };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> BKG;

    void OnCreated() override;
    void ClickButton(int index) override;
    void SetPageIndex(int index);
};

class PopPage_Alteration : public PageWith<PopPage_AlterationModel> {
protected:
    void OnBringIn() override;
    void OnDismiss() override;
};
