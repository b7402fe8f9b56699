#pragma once

#include "game/ui/pages/AbstractMode.h"

/// Shows the plane that comes with the first purchase for real money, and gives it to the player once he has
/// paid.
class PopPage_FristPurchasePageModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Plane;
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> PlaneIntro;
    UIBinding::BoolProperty CanReceive;

    void OnCreated() override;
    void Refresh();
    /// Takes the plane, or leads to the diamonds of the store.
    void OnTapReceive();
};

class PopPage_FristPurchasePage : public PageWith<PopPage_FristPurchasePageModel> {
protected:
    void OnBringIn() override;
};
