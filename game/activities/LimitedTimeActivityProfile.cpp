#include "game/activities/LimitedTimeActivityProfile.h"

using namespace engine;

void LimitedTimeActivityProfile::LoadProfile(const Json& events) {
    for (const GameMode mode : relativeModes) {
        LimitedTimeActivityRecordItem& record = GetRecord(mode);
        record.LoadProfile(events[record.EventName()]);
        record.ResetAfterPeriodNeedIfNotDeferring();
    }
}

GameMode LimitedTimeActivityProfile::NeedRemindReceive() {
    for (const GameMode mode : relativeModes) {
        const LimitedTimeActivityRecordItem& record = GetRecord(mode);
        if (record.NeedReceive() || (record.IsJoined() && record.HasAnyStageReward())) return mode;
    }
    return GameMode::Null;
}
