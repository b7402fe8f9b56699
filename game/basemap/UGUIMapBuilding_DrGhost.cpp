/*
 * Sets a fixed name and level at the start, while each refresh takes the visibility from the
 * unlock check.
 */
#include "game/basemap/UGUIMapBuilding_DrGhost.h"

#include "game/config/GameFuncMgr.h"
#include "game/settings/LanguageManager.h"

void UGUIMapBuilding_DrGhost::Start() {
    Name = LanguageManager::GetValue("DrGhost");
    Level = "90";
}

void UGUIMapBuilding_DrGhost::RefreshUI() { IsVisible = GameFuncMgr::IsUnlockDrGhost(); }
