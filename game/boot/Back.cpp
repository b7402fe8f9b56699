#include "game/boot/Back.h"

#include "engine/input/Input.h"
#include "engine/system/System.h"
#include "engine/ui/KeyFinger.h"
#include "game/battle/missions/BattleManager.h"
#include "game/boot/Level2.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/ObbManager.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

void Back::Update() {
    if (!Input::KeyWentDown("Escape") || KeyFinger::HasTaken("Escape") || !ObbManager::ObbLoaded()) return;
    if (BattleManager::Exist() && !BattleManager::Inst()->OverPageReady) return;
    if (Level2::IsOnTheWay()) return;  // the first page would cover the question
    Messenger::Broadcast(MessengerName::MSG_WannaQuitGame);
    UGUIDialogPage::Show("Quit", "ExitInfo", "", {"Cancel"}, {"Quit", &System::Quit});
}
