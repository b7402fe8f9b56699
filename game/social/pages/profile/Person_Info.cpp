/*
 * Copies a player's profile and battle record into the properties that the page shows. Each
 * refresh reads the profile from the page's parameter again, and that parameter must hold one.
 */
#include "game/social/pages/profile/Person_Info.h"

#include "game/common/TimeFormatter.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"

using namespace engine;

void Person_Info::OnRefresh() {
    const PlayerProfile& player = *Param.As<Params>().profile;
    BestPlane = UIDataUtils::GetPlaneTexturePath(player.BestPlane);
    BestPlaneName = LocalizeUtils::GetPlaneFullName(player.BestPlane);
    CurrentMedalValue = player.CurrentSeasonMedal;
    PlaneOwnedValue = ToText(player.OwnedPlaneCount);
    ShowBattles(player.BattleRecord);
}

// Counts are passed on as numbers, times as formatted text. The total time is the record's own
// value, not a sum of the three PVP times. The record's TZ values feed the Challenge properties
// and its HD values the Act properties.
void Person_Info::ShowBattles(const BattleRecordProfile& record) {
    TotalFlyTimeValue = TimeFormatter::FormatFlyTime(record.TotalTime);
    PVP1Count = record.PVP1Count;
    PVP1WinCount = record.PVP1WinCount;
    PVP1Time = TimeFormatter::FormatFlyTime(record.PVP1TotalTime);
    PVP2Count = record.PVP2Count;
    PVP2WinCount = record.PVP2WinCount;
    PVP2Time = TimeFormatter::FormatFlyTime(record.PVP2TotalTime);
    PVP4Count = record.PVP4Count;
    PVP4WinCount = record.PVP4WinCount;
    PVP4Time = TimeFormatter::FormatFlyTime(record.PVP4TotalTime);
    ChallengeJoinCount = record.TZCnt;
    ChallengeWin = record.TZWinCnt;
    ChallengeWinBp = record.TZGotBp;
    ActJoinCount = record.HDCnt;
    ActWin = record.HDWinCnt;
    ActWinBp = record.HDGotBp;
}
