#pragma once

#include "game/battle/missions/FightFinishPageController.h"
#include "game/battle/results/PopPage_GameOverPage.h"
#include "game/ui/pages/PageMgr.h"

/// Skips everything that the player sees before the result's page: what people say, and a new level. None
/// until he can leave the page.
inline PopPage_GameOverPage* HurryToResultPage() {
    for (const char* page : {"StoryDialog_UGUI", "PopPage_LevelUpPage"})
        if (PageMgr::IsPageActice(page)) PageMgr::Hide(page);
    if (FightFinishPageController::Inst()->IsBlocked) return nullptr;
    for (const char* page : {"PopPage_GameOverMap", "PopPage_GameOverColSato", "PopPage_GameOverLtGenVictor",
                             "PopPage_GameOverVersus", "PopPage_GameOverLimitActivity"})
        if (PageMgr::IsPageActice(page))
            return dynamic_cast<PopPage_GameOverPage*>(PageMgr::GetPage(page, nullptr, false));
    return nullptr;
}
