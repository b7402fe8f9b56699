/*
 * Gives the building a localized name and the fixed level "90", and shows it only while
 * GameFuncMgr reports Doctor Ghost as unlocked.
 */
#include "game/basemap/buildings/UGUIMapBuilding_DrGhost.h"

#include "game/common/LanguageManager.h"
#include "game/config/GameFuncMgr.h"

void UGUIMapBuilding_DrGhost::Start() {
    Name = LanguageManager::GetValue("DrGhost");
    Level = "90";
}

void UGUIMapBuilding_DrGhost::RefreshUI() { IsVisible = GameFuncMgr::IsUnlockDrGhost(); }
