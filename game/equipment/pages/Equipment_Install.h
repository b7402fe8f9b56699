#pragma once

#include "game/equipment/pages/ActiveEquipItem.h"
#include "game/equipment/pages/ComponentTypeItem.h"
#include "game/hangar/pages/AttrGainItem.h"
#include "game/ui/pages/AbstractMode.h"

/// A type of equipment on the page: the piece in the plane, and those that would fit.
class EquipmentPlace : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Name;
    engine::Ref<ActiveEquipItem> Equip = engine::Make<ActiveEquipItem>();
    engine::Ref<ComponentTypeItem> Stored = engine::Make<ComponentTypeItem>();

    EquipmentType Type = EquipmentType::none;

    void Refresh();
};

class Equipment_InstallModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> PlanePicture;
    UIBinding::BoolProperty PlaneOwn;
    /// All attributes that equipment can improve.
    UIBinding::Collection<AttrGainItem> Values;

    UIBinding::Collection<EquipmentPlace> Places;

    // For each type, the fitting pieces in the storage, and the one in the plane.
    engine::Ref<ComponentTypeItem> Engine;
    engine::Ref<ComponentTypeItem> Armor;
    engine::Ref<ComponentTypeItem> Radar;
    engine::Ref<ComponentTypeItem> Crane;
    engine::Ref<ActiveEquipItem> EngineEquip;
    engine::Ref<ActiveEquipItem> ArmorEquip;
    engine::Ref<ActiveEquipItem> RadarEquip;
    engine::Ref<ActiveEquipItem> CraneEquip;

    void OnCreated() override;
    void Refresh() { ShowPlane(false); }
    /// Refreshes the plane's values. With `counts` they count up or down from the old ones.
    void ShowPlane(bool counts);
    /// Refreshes the page after a piece was fitted.
    void ShowFitted();

private:
    void ShowValues(bool counts);
};

/// The tab of the laboratory that shows the equipment of the plane in the hangar, its effects, and other
/// pieces that fit.
class Equipment_Install : public PageWith<Equipment_InstallModel> {
protected:
    void OnBringIn() override;

private:
    void OnInstalled();
    void OnUninstalled();
    void OnStrengthened();
    engine::Routine CountDown();
};
