#pragma once

#include "engine/scene/Routine.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/ui/pages/AbstractMode.h"

// An example to copy for a new page: it lists planes that can be bought.

/// A row of the list.
class PopPage_SampleItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::IntProperty Price;
    UIBinding::BoolProperty IsEnoughMoney;
    UIBinding::BoolProperty IsOwned;

    void Show(const engine::Text& planeCode);
    void Click() override;

private:
    using Offer = PlaneEtcInfoMgr::PurchaseInfo;

    static void Buy(const engine::Text& plane, const Offer& offer);
    static void OnPaid(const engine::Text& plane, const Offer& offer);

    engine::Text _planeCode;
    Offer _offer;
};

/// The values that the page shows.
class PopPage_SampleModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> TimeLeft;
    UIBinding::IntProperty Gold;
    UIBinding::Collection<PopPage_SampleItem> Planes;

    void OnCreated() override;
    void ShowPlanes(PlaneCategory category);
    void Refresh();

private:
    PlaneCategory _category = PlaneCategory::C;
};

class PopPage_Sample : public PageWith<PopPage_SampleModel> {
public:
    /// The values with which the page is opened.
    struct Params {
        PlaneCategory category;
    };

protected:
    void OnBringIn() override;

private:
    engine::Routine CountDown();
};
