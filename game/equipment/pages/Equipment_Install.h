#pragma once

#include "game/equipment/pages/ActiveEquipItem.h"
#include "game/equipment/pages/ComponentTypeItem.h"
#include "game/hangar/pages/AttrGainItem.h"
#include "game/ui/pages/AbstractMode.h"

/// One type of equipment: what is in the plane, and what could be.
class EquipmentPlace : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Name;
    engine::Ref<ActiveEquipItem> Equip;
    engine::Ref<ComponentTypeItem> Stored;

    void Refresh(EquipmentType type);
};

class Equipment_InstallModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> PlanePicture;
    UIBinding::BoolProperty PlaneOwn;
    /// All that equipment can improve.
    UIBinding::Collection<AttrGainItem> Values;

    // In the storage
    engine::Ref<ComponentTypeItem> Engine = engine::Make<ComponentTypeItem>();
    engine::Ref<ComponentTypeItem> Armor = engine::Make<ComponentTypeItem>();
    engine::Ref<ComponentTypeItem> Radar = engine::Make<ComponentTypeItem>();
    engine::Ref<ComponentTypeItem> Crane = engine::Make<ComponentTypeItem>();

    // In the plane
    engine::Ref<ActiveEquipItem> EngineEquip = engine::Make<ActiveEquipItem>();
    engine::Ref<ActiveEquipItem> ArmorEquip = engine::Make<ActiveEquipItem>();
    engine::Ref<ActiveEquipItem> RadarEquip = engine::Make<ActiveEquipItem>();
    engine::Ref<ActiveEquipItem> CraneEquip = engine::Make<ActiveEquipItem>();

    /// The same side by side.
    UIBinding::Collection<EquipmentPlace> Places;

    void OnCreated() override;
    void Refresh() { ShowPlane(false); }
    /// Its values can count from what they were.
    void ShowPlane(bool counts);
    /// After a piece was fitted.
    void ShowFitted();

private:
    void ShowValues(bool counts);
};

/// What the plane in the hangar carries, what that does for it, and what else would fit.
class Equipment_Install : public PageWith<Equipment_InstallModel> {
protected:
    void OnBringIn() override;

private:
    void OnInstalled();
    void OnUninstalled();
    void OnStrengthened();
    engine::Routine CountDown();
};
