#pragma once

#include "engine/ui/ScrollView.h"
#include "game/tasks/pages/UGUITask_Common.h"
#include "game/tasks/pages/UGUITask_FreeChest.h"
#include "game/tasks/pages/UGUITask_PvpChest.h"
#include "game/tasks/pages/UGUITask_ScoreChest.h"
#include "game/ui/pages/AbstractPage.h"

/// The page with the day's tasks, its free gifts, the supplies for battles against others, and the chest that
/// all of them fill.
class DailyTask_TaskCollection : public AbstractPage {
public:
    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<UGUITask_ScoreChest> scoreChest;
    engine::Ref<UGUITask_FreeChest> freeChest;
    engine::Ref<UGUITask_PvpChest> pvpChest;
    std::vector<engine::Ref<UGUITask_Common>> commonTasks;  // in the order of their slots

protected:
    void OnBringIn() override;

private:
    void Refresh();
    engine::Routine RefreshPerSec();
};
