/*
 * Keeps missiles and pods by template name and passes the chosen ones to Keeper, which hangs them
 * on its plane. Keeper must be set before a setter runs or a message arrives. The whole pool is
 * hidden before each hand-over, so that the previous choice does not stay in view.
 */
#include "game/planes/PlanePendantMgr.h"

#include "engine/scene/Instantiate.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/Loader.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"

using namespace engine;

void PlanePendantMgr::OnCreated() {
    Listen(MessengerName::MSG_SwitchMissileInMenu, &PlanePendantMgr::SwitchMissile);
    Listen(MessengerName::MSG_SwitchPodInMenu, &PlanePendantMgr::SwitchPod);
}

void PlanePendantMgr::SetMissile() {
    if (Missile.IsEmpty()) Missile = MissileRecordMgr::Inst()->GetActiveWeapon();
    const Text name = PlaneCodeMgr::Inst()->GetMissileTemplateNameWithPlaneCode(Keeper->PlaneCode, Missile);
    if (!_missiles.contains(name)) {
        // Loaded on first use only; a missing template throws before the missiles in view are
        // hidden.
        const auto made = Loader::MissileTemplateLoader(name);
        if (!made) throw Error("there is no missile \"" + name.Str() + "\"");
        // Two copies, as the keeper hangs one on each side.
        _missiles[name] = {Instantiate(made->root), Instantiate(made->root)};
    }
    for (const auto& [other, pair] : _missiles)
        for (const auto& missile : pair) missile->SetActive(false);
    Keeper->SetMissile(Missile, _missiles[name]);
}

void PlanePendantMgr::SwitchMissile(Text missileCode) {
    Missile = missileCode;
    SetMissile();
}

void PlanePendantMgr::SetPod() {
    // Comes before the checks, so a plane without a valid crane shows no pod.
    for (const auto& [name, pod] : _pods) pod->SetActive(false);
    const Text crane = EquipRecordMgr::Inst()->GetActiveEquipment(Keeper->PlaneCode, EquipmentType::crane);
    const auto detail =
        crane.IsEmpty() ? EquipmentRecordIndexDetail() : EquipmentRecordIndexDetail::DissectToDetail(crane);
    if (!detail.isValid) return;
    const Text name = UIDataUtils::GetCraneTemplateName(detail.level, detail.effectIdx);
    if (!_pods.contains(name)) {
        const auto made = Loader::PodTemplateLoader(name);
        if (!made) throw Error("there is no pod \"" + name.Str() + "\"");
        _pods[name] = Instantiate(made->root);
    }
    Keeper->SetPod(name, _pods[name]);
}

void PlanePendantMgr::SwitchPod(Text planeCode) {
    // SetPod reads the crane of Keeper's plane, so a change to another plane needs no work here.
    if (planeCode == Keeper->PlaneCode) SetPod();
}
