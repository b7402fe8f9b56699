#pragma once

#include "game/config/PlaneEtcInfo.h"
#include "game/store/pages/BaseStoreItem.h"

/// The plane that the store offers today, with blueprints for its first levels.
class PushPlaneItem : public BaseStoreItem {
public:
    UIBinding::Property<engine::Text> ShortName;
    UIBinding::Property<engine::Text> PlaneBKG;
    UIBinding::IntProperty Blueprint;
    UIBinding::Property<engine::Text> BlueprintIcon;
    UIBinding::FloatProperty Scale;
    UIBinding::BoolProperty IsBuy;

    void SetUp(const PlaneEtcInfo& plane);
    /// Shows what is in the offer, and sells it.
    void Click() override;

private:
    void OnPaid();

    engine::Text _planeCode;
};
