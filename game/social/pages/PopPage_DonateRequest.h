#pragma once

#include "engine/ui/GridLayout.h"
#include "game/social/pages/DonationBpModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Asks for which plane the player wants blueprints from his team.
class PopPage_DonateRequest : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Tip;
    UIBinding::Collection<DonationBpModel> AllowList;  // planes for which he can ask, and the others
    UIBinding::Collection<DonationBpModel> BanList;
    UIBinding::BoolProperty HasAllowed;
    UIBinding::BoolProperty HasBanned;
    UIBinding::BoolProperty CanRequest;
    UIBinding::Property<engine::Vector2> AllowSize;
    UIBinding::Property<engine::Vector2> BanSize;

    // The lists' grids, which have a fixed number of columns.
    engine::Ref<engine::GridLayout> allowLayout;
    engine::Ref<engine::GridLayout> banLayout;

    void OnTapRequest();
    void OnTapInfo();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    void Refresh();
    void Select(DonationBpModel* plane);
    void OnDonationModelSelect(UIBinding::ItemContext* item);
    static engine::Vector2 CalcLayoutRectSize(const engine::GridLayout* layout, int count);

    engine::Text curPlaneCode = "";
    engine::Ref<DonationBpModel> _lastClickModel;
    int banReason = 0;
};
