/*
 * Derives room sizes and battle times from the mode. Both methods first look up the officer stage,
 * which is null for all modes but ColSato and LtGenVictor, and then let the mode choose between
 * fixed values and those of the stage.
 */
#include "game/config/GameModeHelper.h"

#include "game/activities/OfficerMissionCfgData.h"
#include "game/config/CfgDataCollection.h"

const OfficerMissionLevelData* GameModeHelper::GetOfficerStage(GameMode mode, int missionId) {
    if (mode == GameMode::ColSato)
        return CfgDataCollection::GetColSatoMissionCfgData().GetLevelData(missionId);
    if (mode == GameMode::LtGenVictor)
        return CfgDataCollection::GetLtGenVictorMissionCfgData().GetLevelData(missionId);
    return nullptr;
}

int GameModeHelper::GetPlayerNumber(GameMode mode, int missionId) {
    const OfficerMissionLevelData* stage = GetOfficerStage(mode, missionId);
    switch (mode) {
        case GameMode::PHOTON_VER_2V2:
            return 4;
        case GameMode::PHOTON_VER_4V4:
            return 8;
        case GameMode::PHOTON_VER_1V1:
            return 2;
        case GameMode::ColSato:
        case GameMode::LtGenVictor:
            // One player only if a stage is found and its collaborate is below 1; without a stage
            // the room is for 2.
            return stage && stage->collaborate < 1 ? 1 : 2;
        default:
            return IsCLGMode(mode) ? 2 : 1;
    }
}

BattleLength GameModeHelper::GetBattleLength(GameMode mode, int missionId) {
    const OfficerMissionLevelData* stage = GetOfficerStage(mode, missionId);
    switch (mode) {
        case GameMode::PHOTON_VER_1V1:
        case GameMode::CLG_SC:
        case GameMode::CLG_BB:
        case GameMode::CLG_SDW:
            return {150, 60};
        case GameMode::PHOTON_VER_2V2:
            return {180, 60};
        case GameMode::PHOTON_VER_4V4:
            return {300, 60};
        case GameMode::Test:
            return {1200, 60};
        default:
            // Only officer stages bring a time here, and they have no overtime. Where no stage is
            // found the time is 0, which means no limit.
            return {stage ? stage->time : 0, 0};
    }
}
