/*
 * Applies saving, clean-up and reminders to the record of each listed challenge, with GetRecord as
 * the single way from a mode to its record.
 */
#include "game/activities/LimitedTimeActivityProfile.h"

using namespace engine;

void LimitedTimeActivityProfile::Fields(RecordFields& events) {
    for (const GameMode mode : relativeModes) events(ToText(mode), GetRecord(mode));
}

void LimitedTimeActivityProfile::ForgetOldPeriods() {
    for (const GameMode mode : relativeModes) GetRecord(mode).ResetAfterPeriodNeedIfNotDeferring();
}

LimitedTimeActivityRecordItem& LimitedTimeActivityProfile::GetRecord(GameMode mode) {
    // An unlisted mode makes find return the end, here index 3, which is the spare record.
    return records[static_cast<size_t>(std::ranges::find(relativeModes, mode) - relativeModes)];
}

GameMode LimitedTimeActivityProfile::NeedRemindReceive() {
    for (const GameMode mode : relativeModes) {
        const LimitedTimeActivityRecordItem& record = GetRecord(mode);
        if (record.NeedReceive() || (record.IsJoined() && record.HasAnyStageReward())) return mode;
    }
    return GameMode::Null;
}
