#pragma once

#include "game/equipment/pages/ActiveEquipItem.h"
#include "game/equipment/pages/ComponentTypeItem.h"
#include "game/hangar/pages/AttrGainItem.h"
#include "game/ui/pages/AbstractMode.h"

/// One type of equipment: what is in the plane, and what could be.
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
    /// All that equipment can improve.
    UIBinding::Collection<AttrGainItem> Values;

    UIBinding::Collection<EquipmentPlace> Places;

    // What these places have in the storage, and in the plane.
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
