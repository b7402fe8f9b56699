/*
 * Fills the entry of one activity from its ActivitySource. Init clears it and looks for an open
 * period, and Open copies that period's id and tag and makes the texts. RefreshStaleIfNeed
 * compares ids and calls Init only after a change.
 */
#include "game/operations/ActivityInfo.h"

#include "game/display/LocalizeUtils.h"
#include "game/operations/ActivitySource.h"
#include "game/player/TimeManager.h"

using namespace engine;

void ActivityInfo::Init() {
    *this = {.type = type};
    const ActivitySource& source = ActivitySource::Of(type);
    if (source.dated) {
        if (const auto* period = source.dated(TimeManager::InstAC()->ClientTrustyNowTime())) Open(*period);
    } else if (source.standing) {
        if (const auto period = source.standing()) Open(*period);
    }
}

void ActivityInfo::Open(const BasicActivityCfgPeriod& period) {
    const ActivitySource& source = ActivitySource::Of(type);
    id = period.id;
    tag = period.tag;
    // Equal times mean a period without dates, so the duration stays empty.
    if (period.endTime != period.startTime) duration = GetTime(period.startTime, period.endTime);
    title = LocalizeUtils::GetActivityTitle(source.title ? source.title : tag);
    theme = LocalizeUtils::GetActivityTheme(source.theme ? source.theme : tag);
}

bool ActivityInfo::RefreshStaleIfNeed() {
    const ActivitySource& source = ActivitySource::Of(type);
    // Activities without dates are renewed only by Init.
    if (!source.dated) return false;
    const auto* period = source.dated(TimeManager::InstAC()->ClientTrustyNowTime());
    // With 0 for "closed", one comparison covers opening, closing and a change of period: 3
    // against 0 has ended, 0 against 0 is unchanged.
    if (id == (period ? period->id : 0)) return false;
    Init();
    return true;
}

Text ActivityInfo::GetTime(const DateTime& start, const DateTime& end) {
    return LocalizeUtils::GetRange(LocalizeUtils::GetDay(start), LocalizeUtils::GetDay(end));
}
