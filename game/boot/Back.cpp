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

namespace {

/// On a pop-up without a way back, the key does the main action, as Enter does. That never pays.
bool GoOn() {
    KeyFinger* action = KeyFinger::Find("Return");
    const auto* page = action ? action->Object()->GetInParents<AbstractPage>() : nullptr;
    if (!page || page->Type() != PageType::PopPage) return false;
    action->Tap();
    return true;
}

}  // namespace

void Back::Update() {
    if (!Input::KeyWentDown("Escape") || KeyFinger::HasTaken("Escape") || !ObbManager::ObbLoaded()) return;
    if (BattleManager::Exist() && !BattleManager::Inst()->OverPageReady) return;
    if (Level2::IsOnTheWay()) return;  // the first page would cover the question
    if (GoOn() || KeyFinger::IsKnown("Escape")) return;
    Messenger::Broadcast(MessengerName::MSG_WannaQuitGame);
    UGUIDialogPage::Show("Quit", "ExitInfo", "", {"Cancel"}, {"Quit", &System::Quit});
}
