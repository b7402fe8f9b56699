/*
 * Sets up the two tabs of the operations page and opens the one asked for.
 */
#include "game/operations/pages/PopPage_OA.h"

#include <algorithm>

#include "game/basemap/view/UGUIMapController.h"
#include "game/common/LanguageManager.h"

void PopPage_OA::OnCreate() {
    CloseVisible = true;
    SetTapPages("OA_Activity", "OA_Bulletin", nullptr);
    BtnText1 = LanguageManager::GetValue("Activities");
    BtnText2 = LanguageManager::GetValue("Bulletins");
}

void PopPage_OA::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    // activeIndex counts from 1 and the tabs from 0: 2 opens tab 1, and 5 is first clamped to 2.
    OnTapBtn(std::clamp(Param.As<Params>().activeIndex, 1, 2) - 1);
}

void PopPage_OA::OnDismiss() {
    Param.Clear();
    PopTabsPage::OnDismiss();
}
