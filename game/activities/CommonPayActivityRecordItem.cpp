/*
 * Ties a paid event's record to the week of a cup, written as the date of its first day. The
 * opening hours come from the shared configuration. The mode is not stored, as the constructor
 * sets it.
 */
#include "game/activities/CommonPayActivityRecordItem.h"

#include "engine/reflect/TextConversion.h"
#include "game/activities/CommonPayActivityCfgData.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/UtilArgs.h"
#include "game/player/TimeManager.h"

using namespace engine;

namespace {

const CommonPayActivityCfgData& Periods() { return CfgDataCollection::GetCommonPayActivityCfgData(); }
Text WeekOf(const DateTime& now) { return TimeManager::GetWeekFirstDay(now).ToText("yyyy-MM-dd"); }

}  // namespace

void CommonPayActivityRecordItem::Fields(RecordFields& record) {
    PaidEventRecord::Fields(record);
    record("wk", week);
}

Text CommonPayActivityRecordItem::EventName() const { return ToText(mode); }
bool CommonPayActivityRecordItem::IsOpen(const DateTime& now) const {
    return Periods().IsActModeActive(mode, now);
}

void CommonPayActivityRecordItem::EnterPeriod(const DateTime& now) { week = WeekOf(now); }
bool CommonPayActivityRecordItem::IsOfPeriodAt(const DateTime& now) const { return week == WeekOf(now); }
// Comparing as text works because year, month and day stand in this order with fixed widths.
bool CommonPayActivityRecordItem::IsOfPeriodAfter(const DateTime& now) const { return week > WeekOf(now); }

bool CommonPayActivityRecordItem::IsInGraceTime(const DateTime& now) const {
    constexpr int Forgotten = 14 * 86400;
    const auto joined = DateTime::Parse(week);
    const int late = Periods().SecondsAfterPeriodFinish(mode, now);
    // The lateness counts from the cup's latest closing, whichever week that was, so the age limit
    // of 14 days keeps out older runs. A cup without a period gives -1 and fails here.
    return joined && (now - *joined).TotalSeconds() <= Forgotten && late > 0 &&
           late < UtilArgs::Inst()->CloseDefer_CPA;
}
