/*
 * Fills the page when it comes in, with texts whose keys are a fixed prefix followed by the
 * event's name.
 */
#include "game/activities/pages/PopPage_BattleActInfo.h"

#include "game/common/LanguageManager.h"

using namespace engine;

void PopPage_BattleActInfo::OnBringIn() {
    const Text event = Param.As<Params>().gameMode;
    // For an event named X the title has the key gameModeTitle_X, so each event needs seven keys.
    const auto text = [&event](const char* part) { return LanguageManager::GetValue(part + event); };
    Title = text("gameModeTitle_");
    SubHead1 = text("gameModeSubHead1_");
    SubInfo1 = text("gameModeSubInfo1_");
    SubHead2 = text("gameModeSubHead2_");
    SubInfo2 = text("gameModeSubInfo2_");
    SubHead3 = text("gameModeSubHead3_");
    SubInfo3 = text("gameModeSubInfo3_");
}
