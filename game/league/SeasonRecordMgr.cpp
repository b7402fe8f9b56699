/*
 * Keeps the start and end of the running season as the server gives them, and derives both season
 * titles from the start date. When LoadRecord meets another start date, it replaces both ranking
 * managers with fresh ones.
 */
#include "game/league/SeasonRecordMgr.h"

#include "engine/core/Error.h"
#include "game/display/UIDataUtils.h"
#include "game/league/LeaderboardManager.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/TimeManager.h"
#include "game/social/TeamLeaderboardManager.h"

using namespace engine;

namespace {

// Goes back half a month: 2019-05-16 gives 2019-05-01, and 2019-06-01 gives 2019-05-16. A date
// that cannot be parsed gives an empty text.
Text GetLastStartAt(std::string_view startAt) {
    const auto start = DateTime::Parse(startAt);
    if (!start) return "";
    const DateTime last = start->Day() == 16 ? start->AddDays(-15) : start->AddMonths(-1).AddDays(15);
    return last.ToText("yyyy-MM-dd");
}

}  // namespace

void SeasonRecordMgr::LoadRecord(const Json& seasonTime) {
    const auto endAt = DateTime::Parse(seasonTime["endAt"].ToText());
    if (!endAt) throw Error("the season has no end");
    const Text last = std::exchange(startAt, seasonTime["startAt"].ToText());
    // The end is in the server's local time, so its offset is taken off to get Unix time.
    endAtUnixTime = TimeManager::GetUnixTimeStamp(*endAt) - TimeManager::ServerTimezoneOffsetSeconds();
    MedalRecordMgr::Inst()->RememberSeason();
    if (startAt == last) return;
    *LeaderboardManager::Inst() = {};
    *TeamLeaderboardManager::Inst() = {};
}

bool SeasonRecordMgr::IsRunning(const SeasonRecord& season) const {
    // A record of no season has an empty date too, and would match an unknown season without the
    // first test.
    return !startAt.IsEmpty() && season.startAt == startAt;
}

Text SeasonRecordMgr::SeasonTitle() const { return UIDataUtils::GetSeasonTime(startAt); }
Text SeasonRecordMgr::LastSeasonTitle() const { return UIDataUtils::GetSeasonTime(GetLastStartAt(startAt)); }
