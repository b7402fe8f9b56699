/*
 * Shows the plane's equipment, the spare pieces that fit, and what the equipment adds to the
 * plane's attributes. ShowPlane rebuilds all of this from the records, so the event handlers just
 * call it and play a sound. Fitting a piece goes through ShowFitted, which also finds the place
 * that changed. A routine counts the strengthening times down and rebuilds the page when one ends.
 */
#include "game/equipment/pages/Equipment_Install.h"

#include "game/audio/UnitsAudioHelper.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/pages/PlaneStrength.h"

using namespace engine;

void EquipmentPlace::Refresh() {
    Equip->SetUp(Type);
    Stored->SetUp(Type);
}

void Equipment_InstallModel::OnCreated() {
    // Creates a place and lets the named members refer to the same items as the place does, so
    // refreshing Places updates them too.
    const auto add = [this](EquipmentType type, const char* name, Ref<ComponentTypeItem>& stored,
                            Ref<ActiveEquipItem>& equip) {
        EquipmentPlace& place = *Places.AddNew();
        place.Name = LanguageManager::GetValue(name);
        place.Type = type;
        stored = place.Stored;
        equip = place.Equip;
    };
    add(EquipmentType::engine, "Equip_Engine", Engine, EngineEquip);
    add(EquipmentType::armor, "Equip_Armor", Armor, ArmorEquip);
    add(EquipmentType::radar, "Equip_Radar", Radar, RadarEquip);
    add(EquipmentType::crane, "Equip_Crane", Crane, CraneEquip);
}

void Equipment_InstallModel::ShowPlane(bool counts) {
    const Text plane = BaseEquipment::SelectedPlane();
    PlaneName = LocalizeUtils::GetPlaneFullName(plane);
    PlanePicture = UIDataUtils::GetPlaneTexturePath(plane);
    PlaneOwn = PlaneRecordMgr::Inst()->IsPlaneOwned(plane);
    for (int i = 0; i < Places.Count(); ++i) Places.GetItem(i)->Refresh();
    ShowValues(counts);
}

void Equipment_InstallModel::ShowFitted() {
    // The old indexes must be saved before ShowPlane, which overwrites them. A place whose index
    // differs afterwards has got a new piece, and raising Fittings by one triggers its animation.
    std::vector<Text> before;
    for (int i = 0; i < Places.Count(); ++i) before.push_back(Places.GetItem(i)->Equip->EquipIdx);
    ShowPlane(true);
    for (int i = 0; i < Places.Count(); ++i) {
        ActiveEquipItem& place = *Places.GetItem(i)->Equip;
        if (place.EquipIdx.Value != before[i]) place.Fittings = place.Fittings + 1;
    }
}

void Equipment_InstallModel::ShowValues(bool counts) {
    const PlaneAttrCalc plane = PlaneStrength::Of(BaseEquipment::SelectedPlane());
    // A copy of the plane without equipment gives the values to compare with. If an attribute is
    // 428 with equipment and 412 without, the row gets 428 and a gain of 16.
    PlaneAttrCalc empty = plane;
    empty.SetEquipment({});
    // Null serves as the number of effects, so it must stay behind all real effects in the enum.
    Values.Fill(static_cast<int>(EquipmentEffect::Null), [&](AttrGainItem& row, int i) {
        const auto type = PlaneAttrCalc::EquipmentEffectToPlaneAttrType(static_cast<EquipmentEffect>(i));
        const float value = plane.GetAttr(type);
        row.Show(type, value, value - empty.GetAttr(type), counts);
    });
}

void Equipment_Install::OnBringIn() {
    StandardModel()->Refresh();
    Listen(MessengerName::MSG_InstallEquipmentSuccess, &Equipment_Install::OnInstalled);
    Listen(MessengerName::MSG_UninstallEquipmentSuccess, &Equipment_Install::OnUninstalled);
    Listen(MessengerName::MSG_StrengthenEquipmentSuccess, &Equipment_Install::OnStrengthened);
    Listen(MessengerName::MSG_UserProfileUpdate, &Equipment_InstallModel::Refresh);
    StartRoutine(CountDown());
}

void Equipment_Install::OnInstalled() {
    StandardModel()->ShowFitted();
    UnitsAudioHelper::PlayeUIClip("InstallEquipment");
}

void Equipment_Install::OnUninstalled() {
    StandardModel()->ShowPlane(true);
    UnitsAudioHelper::PlayeUIClip("UninstallEquipment");
}

void Equipment_Install::OnStrengthened() {
    StandardModel()->ShowPlane(true);
    UnitsAudioHelper::PlayeUIClip("UpgradeTech");
}

/// Runs as long as the page is open.
Routine Equipment_Install::CountDown() {
    while (true) {
        bool hasEnded = false;
        for (int i = 0; i < StandardModel()->Places.Count(); ++i)
            hasEnded |= StandardModel()->Places.GetItem(i)->Equip->RefreshPerSec();
        // The place has already updated itself, but the plane's values and the comparisons of the
        // spare pieces still include the strengthened effect.
        if (hasEnded) StandardModel()->ShowPlane(true);
        co_await RealSeconds(1);
    }
}
