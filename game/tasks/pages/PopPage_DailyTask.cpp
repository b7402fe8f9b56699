/*
 * Labels the two tab buttons and opens the page that belongs to the chosen tab, beginning with the
 * daily tasks when the page is brought in.
 */
#include "game/tasks/pages/PopPage_DailyTask.h"

#include "game/basemap/view/UGUIMapController.h"
#include "game/common/LanguageManager.h"

namespace {

// Indexed by Tab, which starts at 1; the first entry just keeps the positions aligned.
constexpr const char* TapPageName[] = {"", "DailyTask_TaskCollection", "DailyTask_Achievement"};

}  // namespace

void PopPage_DailyTaskModel::OnCreated() {
    Button1Text = LanguageManager::GetValue("DailyTaskTitle");
    Button2Text = LanguageManager::GetValue("AchievementTitle");
}

void PopPage_DailyTaskModel::ClickButton(int index) {
    Index = index;
    Page->ShowTabPage(TapPageName[index]);
}

void PopPage_DailyTask::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    StandardModel()->ClickButton(PopPage_DailyTaskModel::Tasks);
}
