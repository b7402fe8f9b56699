#include "game/basemap/UGUIMapBuilding_DrGhost.h"

#include "game/audio/UnitsAudioHelper.h"
#include "game/config/GameFuncMgr.h"
#include "game/settings/LanguageManager.h"
#include "game/ui/pages/PageMgr.h"

void UGUIMapBuilding_DrGhost::Start() {
    Name = LanguageManager::GetValue("DrGhost");
    Level = "90";
}

void UGUIMapBuilding_DrGhost::OnEnabled() { CallLater({this, &UGUIMapBuilding_DrGhost::RefreshUI}, 0, 1); }
void UGUIMapBuilding_DrGhost::OnDisabled() { CancelCalls(); }

void UGUIMapBuilding_DrGhost::RefreshUI() { IsVisible = GameFuncMgr::IsUnlockDrGhost(); }

void UGUIMapBuilding_DrGhost::OnTap() {
    UnitsAudioHelper::PlayeUIClip("ClickBuilding");
    PageMgr::ShowPopPage("PopPage_DrGhost");
}
