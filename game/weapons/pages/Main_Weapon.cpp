/*
 * Opens the weapon page on one of its tabs and switches the hangar's 3D camera off while the page
 * is up. OnBringIn takes the tab from the parameters and passes it to ClickTabBtn, which shows the
 * tab's page and notes its index. OnDismiss switches the camera on again.
 */
#include "game/weapons/pages/Main_Weapon.h"

#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/MainUIHintMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/net/Server.h"

using namespace engine;

void Main_Weapon::OnBringIn() {
    Han::Inst()->Active3DCamera(false);
    if (MainUIHintMgr::Inst()->HasNewWeaponOnSaleMsg())
        LocalUserProfile::Inst()->SetCheckedWeaponOnSaleMsg(true);
    IsPremiumOpen = MapBuildingRecordMgr::Inst()->IsCapturedPMResourceBase();
    const int tab = Param.As<Params>().activeIndex;
    Param.Add("activeIndex", {});
    // Needs IsPremiumOpen from above: a request for tab 3 while that is false opens tab 1.
    ClickTabBtn(tab == Boosts && !IsPremiumOpen ? Missiles : tab);
}

// The index must be a Tab value from 1 to 3, since it picks the page from the array directly. Slot
// 0 is a filler, so 2 gives Weapon_Cannon.
void Main_Weapon::ClickTabBtn(int index) {
    constexpr const char* pages[] = {"", "Weapon_Missile", "Weapon_Cannon", "Weapon_Premium"};
    PageParam told;
    if (index == Missiles) {
        // The page scrolls to this missile only once.
        told.Add("gratia", Param["gratia"]);
        Param.Add("gratia", {});
    }
    ShowTabPage(pages[index], told);
    ActiveIndex = index;
}

void Main_Weapon::OnDismiss() {
    if (Han::Exist()) Han::Inst()->Active3DCamera(true);
    Server::Inst()->Flush();
}
