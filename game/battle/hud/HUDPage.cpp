#include "game/battle/hud/HUDPage.h"

#include "engine/ui/GroupOpacity.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightTimeMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"

using namespace engine;

void HUDPageModel::Leave() {
    BattleEventsCollector::Inst()->AddEvent_MissionResult(GameResult::Lose);
    BattleManager::Inst()->CalcGameResult_Local();
}

void HUDPage::OnBringIn() {
    Listen(MessengerName::MSG_ToggleHUD, &HUDPage::Toggle);
    StartRoutine(Follow());
}

void HUDPage::Toggle(bool isShown) {
    Object()->Get<GroupOpacity>()->SetOpacity(isShown ? 1 : 0);
}

Routine HUDPage::Follow() {
    while (true) {
        const auto* player = BattlefieldUnitsMgr::Exist() ? BattlefieldUnitsMgr::Inst()->PlayerUnitManager.Get()
                                                          : nullptr;
        StandardModel()->Armor = player ? player->Action->GetHpProgress() : 0;
        co_await Seconds(0.1f);
    }
}
