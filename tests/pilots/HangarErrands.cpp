#include "tests/pilots/HangarErrands.h"

#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/Han.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;

void HangarErrands::Run() {
    BuyPlane();
    Arm("Missile", "M2", 10);
    Arm("Cannon", "C2", 300);
    UpgradePlane();
    LearnTechnologies();
}

/// The dots below the plane lead to the others of its category.
void HangarErrands::BuyPlane() {
    for (const PlaneEtcInfo* plane : PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedAndDontOwnedPlane()) {
        if (!CostHelper::IsMoneyEnough(PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(plane->ID).cost)) continue;
        const int before = UserProfile::Inst()->Gold();
        _player.Press("MainPage", ToText(plane->Category).Str());
        const auto& planes = Han::Inst()->GetDisplayPlanes(plane->Category);
        _player.PressItem("MainPage", "Dots", std::ranges::find(planes, plane->ID) - planes.begin());
        if (!_player.Press("MainPage", "Buy") || !_player.Press("PopPage_PlaneInfo", "Buy"))
            throw Error("he cannot buy " + plane->ID.Str());
        _player.Leave("PopPage_PlaneInfo", "Close");
        _diary.Note(Format("bought {0} for {1}", plane->ID, before - UserProfile::Inst()->Gold()));
        return;
    }
}

/// With the cheapest that is better than the free one, and never with few.
void HangarErrands::Arm(const char* slot, const Text& weapon, int few) {
    const bool hasFew = WeaponRecordHelper::GetAmountLeft(weapon) < few;
    if (!hasFew && WeaponRecordHelper::IsWeaponActive(weapon)) return;
    _player.Press("MainPage", slot);
    if (hasFew) {
        _player.Press("Main_Weapon", "Buy");
        _player.Press("PopPage_BuyWeapon", "Buy");
        _player.Leave("PopPage_BuyWeapon", "Close");
    } else {
        _player.Press("Main_Weapon", "Take");
    }
    _player.Leave("Main_Weapon", "Back");
    if (WeaponRecordHelper::GetAmountLeft(weapon) >= few && WeaponRecordHelper::IsWeaponActive(weapon))
        _diary.Note((hasFew ? "bought " : "took ") + weapon);
}

void HangarErrands::UpgradePlane() {
    _player.Press("MainPage", "Lab");
    _player.Press("PopPage_Alteration", "Blueprints");
    int levels = 0;
    while (_player.Press("PopPage_BlueprintPage", "Ready")) {
        const int before = UserProfile::Inst()->Gold();
        _player.Press("PopPage_UpgradePlanePage", "Upgrade");
        _player.Leave("PopPage_UpgradePlanePage", "Close");
        if (UserProfile::Inst()->Gold() == before) break;
        ++levels;
    }
    _player.Leave("PopPage_Alteration", "Back");
    if (levels > 0) _diary.Note("upgrades", levels);
}

void HangarErrands::LearnTechnologies() {
    constexpr int AtOnce = 3;
    _player.Press("MainPage", "Lab");
    _player.Press("PopPage_Alteration", "Tech");
    int learnt = 0;
    while (learnt < AtOnce && _player.Press("PopPage_TechPage", "Hint")) {
        const int before = UserProfile::Inst()->Gold();
        _player.Press("PopPage_TechUpgrade", "Learn");
        _player.Leave("PopPage_TechUpgrade", "Close");
        if (UserProfile::Inst()->Gold() == before) break;
        ++learnt;
    }
    _player.Leave("PopPage_Alteration", "Back");
    if (learnt > 0) _diary.Note("technologies", learnt);
}
