#pragma once

#include "game/ui/pages/AbstractMode.h"

struct VipCfgInfo;

/// A membership in the store's list.
class StoreVipItem : public UIBinding::ItemContext {
public:
    int id = 0;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Day;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::IntProperty CostVal;
    UIBinding::BoolProperty MoneyEnough;

    void SetUp(const VipCfgInfo& offer);
    void Click() override;
};

/// The store's last tab, which sells memberships of VIPs.
class Store_SeniorModel : public AbstractMode {
public:
    UIBinding::Collection<StoreVipItem> VipList;

    void Refresh();
};

class Store_Senior : public PageWith<Store_SeniorModel> {
protected:
    void OnBringIn() override;

private:
    void OnPurchased(engine::Text message);
};
