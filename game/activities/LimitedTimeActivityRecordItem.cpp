/*
 * Ties a player's run in a challenge to one period of the table. The stored periodId is compared
 * with the period that the table gives for a time, and this decides whether the run is current,
 * still in its grace time or due to be cleared. Requests to the server don't alter the record
 * here.
 */
#include "game/activities/LimitedTimeActivityRecordItem.h"

#include "engine/reflect/TextConversion.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/UtilArgs.h"
#include "game/player/net/Client.h"

using namespace engine;

namespace {

const LimitedTimeActivityCfgData& LimitedPeriods() {
    return CfgDataCollection::GetLimitedTimeActivityCfgData();
}

}  // namespace

void LimitedTimeActivityRecordItem::Fields(RecordFields& record) {
    PaidEventRecord::Fields(record);
    record("prd", periodId);
}

void LimitedTimeActivityRecordItem::ResetAfterPeriodNeedIfNotDeferring() {
    // Only the results are cleared; periodId and state stay. Without the grace check, rewards that
    // can still be taken would be lost as soon as the period ends.
    if (periodId > 0 && !IsOfPeriodAt(Now()) && !IsInGraceTime(Now()))
        successCnt = failCnt = receivedStage = 0;
}

Text LimitedTimeActivityRecordItem::EventName() const { return ToText(mode); }

// Before an opening this is already the coming period, so a match with it doesn't mean that the
// event is open; IsOpen tells that. It is -1 when no period is left.
int LimitedTimeActivityRecordItem::PeriodIdAt(const DateTime& now) const {
    int period = 0;
    double timeTo = 0;
    LimitedPeriods().CalcPeriodStatus(now, mode, period, timeTo);
    return period;
}

bool LimitedTimeActivityRecordItem::IsOpen(const DateTime& now) const {
    int period = 0;
    double timeTo = 0;
    return LimitedPeriods().CalcPeriodStatus(now, mode, period, timeTo) == PeriodStatus::Active;
}

void LimitedTimeActivityRecordItem::EnterPeriod(const DateTime& now) { periodId = PeriodIdAt(now); }

bool LimitedTimeActivityRecordItem::IsOfPeriodAt(const DateTime& now) const {
    return periodId == PeriodIdAt(now);
}

bool LimitedTimeActivityRecordItem::IsOfPeriodAfter(const DateTime& now) const {
    const ActModePeriodItem* period = LimitedPeriods().GetPeriod(mode, periodId);
    return period && period->startTime > now;
}

int LimitedTimeActivityRecordItem::GetDeferringPeriod(const DateTime& now) const {
    const ActModePeriodItem* period =
        state == 1 && periodId >= 1 ? LimitedPeriods().GetPeriod(mode, periodId) : nullptr;
    if (!period) return -1;
    const double late = (now - period->endTime).TotalSeconds();
    // Both ends count: with a limit of 3600 the rewards remain from the very moment the period
    // ends, when it no longer counts as open, up to and including second 3600.
    return late >= 0 && late <= UtilArgs::Inst()->CloseDefer_LTA ? periodId : -1;
}

void LimitedTimeActivityRecordItem::JoinActivity() const { Client::Request("JoinLTAct", {EventName()}); }
void LimitedTimeActivityRecordItem::ReceiveBoxReward() const {
    Client::Request("ReceiveLTActBoxReward", {EventName()});
}
void LimitedTimeActivityRecordItem::RequestStageReward(int stage) {
    Client::Request("ReceiveLTActStageReward", {EventName(), stage});
}
