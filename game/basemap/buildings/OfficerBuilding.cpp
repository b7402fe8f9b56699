/*
 * Fills an officer's building from the record that the subclass supplies. RefreshUI settles the
 * visibility first and leaves the texts alone while the building is hidden.
 */
#include "game/basemap/buildings/OfficerBuilding.h"

#include "engine/reflect/TextConversion.h"
#include "game/activities/GM_ColSatoProfile.h"
#include "game/activities/GM_LtGenVictorProfile.h"
#include "game/common/LanguageManager.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"

using namespace engine;

void OfficerBuilding::Start() { Name = LanguageManager::GetValue(Record().EventName()); }

void OfficerBuilding::RefreshUI() {
    const OfficerProfile& record = Record();
    int restTime = 0;
    // A locked event never reaches CalcOpenStatus, so restTime stays 0. It is used only when the
    // event is open.
    const bool isOpen =
        record.IsUnlocked() &&
        record.Rules().CalcOpenStatus(TimeManager::InstAC()->ClientTrustyNowTime(), restTime) > 0;
    // After the event closes, the building stays only while a deferring period is left and a late
    // reward waits; one alone is not enough.
    IsVisible = isOpen || (record.IsUnlocked() && record.GetDeferringPeriod() > 0 && record.HasLateReward());
    if (!IsVisible) return;
    const OfficerMissionLevelData* next = record.NextMission();
    // Without a next mission the level is left blank.
    Level = next ? ToText(next->displayLev) : Text("");
    LevelStatus = isOpen
                      ? LanguageManager::GetValue("StageCompleted", record.Stage(), record.Rules().MaxStage())
                      : LanguageManager::GetValue("ReceiveRewardFirst");
    TimeLeft = isOpen ? TimeTo("EndsIn", restTime) : Text("");
}

const OfficerProfile& UGUIMapBuilding_ColSato::Record() const { return ProfileMgr::GM_ColSatoProfile(); }
const OfficerProfile& UGUIMapBuilding_LtGenVictor::Record() const {
    return ProfileMgr::GM_LtGenVictorProfile();
}
