#pragma once

#include "game/ui/pages/PopPageModel.h"

/// The store, a page over the hangar or the world map. PageHepler::ToStore opens it.
class PopPage_StoreModel : public UIBinding::PopPageModel3 {
public:
    enum Tab { Discount = 1, GiftBag, Senior };

    UIBinding::Property<engine::Text> Title;
    /// Whether the player's level is too low.
    UIBinding::BoolProperty IsLock;
    /// Whether a chest that he has bought waits to be opened.
    UIBinding::BoolProperty IAPChestButtonVisible;

    void OnCreated() override;
    void ClickButton(int index) override { SetPageIndex(index); }
    void SetPageIndex(int index);
    void OnTapOpenIAPChest();
    void RefreshIAPChestButton();
};

class PopPage_Store : public PageWith<PopPage_StoreModel> {
public:
    struct Params {
        int Index = 0;  // the tab; by default that of the last visit
    };

protected:
    void OnRefresh() override;
    void OnBringIn() override;
    void OnDismiss() override;
};
