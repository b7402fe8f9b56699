#include "game/activities/LimitedTimeActivityProfile.h"

#include "game/common/Debugger.h"

using namespace engine;

void LimitedTimeActivityProfile::LoadProfile(const Json& events) {
    const bool isRead = Contain([&] {
        for (const GameMode mode : relativeModes) {
            LimitedTimeActivityRecordItem& record = GetRecord(mode);
            record.LoadProfile(events[record.EventName()]);
            record.ResetAfterPeriodNeedIfNotDeferring();
        }
    });
    if (!isRead) Debugger::LogError("限时付费 - 活动模式数据解析错误");
}

GameMode LimitedTimeActivityProfile::NeedRemindReceive() {
    for (const GameMode mode : relativeModes) {
        const LimitedTimeActivityRecordItem& record = GetRecord(mode);
        if (record.NeedReceive() || (record.IsJoined() && record.HasAnyStageReward())) return mode;
    }
    return GameMode::Null;
}
