/*
 * Shows when the weekend sale runs and which weapons it covers, then leads to the weapon page.
 * Refresh also remembers the missile's code, which OnTapGo passes on.
 */
#include "game/operations/pages/Activity_WeekendGratia.h"

#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/operations/ActivityManager.h"
#include "game/player/TimeManager.h"
#include "game/ui/pages/PageMgr.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"

void Activity_WeekendGratia::Refresh() {
    const engine::DateTime& monday = TimeManager::InstAC()->ClientWeekFirstDay();
    const WeaponDiscountCfgData& sale = CfgDataCollection::GetWeaponDiscountCfgData();
    // Both offsets are seconds counted from the first day of the week: 345600 is four days, so a
    // sale with that OpenOffset starts on Friday.
    Time = ActivityInfo::GetTime(monday.AddSeconds(sale.OpenOffset()), monday.AddSeconds(sale.CloseOffset()));
    if (const auto* missile = WeaponDiscountRecordMgr::Inst()->GetDiscountMissile()) {
        missileCode = missile->weaponCode;
        MissileIcon = UIDataUtils::GetWeaponSprite(missileCode);
    }
    // The cannon supplies a picture and no code, because the tap leads to the missile.
    if (const auto* cannon = WeaponDiscountRecordMgr::Inst()->GetDiscountCannon())
        CannonIcon = UIDataUtils::GetWeaponSprite(cannon->weaponCode);
}

void Activity_WeekendGratia::OnTapGo() {
    PageHepler::HideMapPage();
    PageMgr::ShowBaseTabPage("MainPage", "Main_Weapon", {{"gratia", missileCode}});
    ActivityManager::CloseOAPage();
}
