/*
 * Keeps count of the blueprints that a member gives to his team and decides whether he may give
 * another. The counts are never reset by a timer: each is stored with a time, and reading it after
 * its period has ended gives 0. Callers ask CanDonation first, since Donation itself checks only
 * that there is a blueprint to take. Count then updates the fields and the raw record together.
 */
#include "game/social/DonationProfile.h"

#include <cmath>

#include "engine/reflect/TextConversion.h"
#include "game/common/DataUtil.h"
#include "game/common/ValueConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/player/TimeManager.h"

using namespace engine;

namespace {

int64_t Zone() { return static_cast<int64_t>(TimeManager::ServerTimezoneOffsetSeconds()); }

/// When members may give as much again as before a time. Such periods begin at midnight at the server.
int64_t NextPeriod(int64_t time) {
    // At least 1, as the next line divides by it.
    const int64_t duration = std::max(CfgDataCollection::GetMiscCfgData().DonationDuration, 1);
    // Shifts to the server's local time, rounds up to the next whole period and shifts back. With
    // 86400 seconds, a zone of 28800 and the time 100000: 128800 / 86400 is 1, so 2 * 86400 -
    // 28800 = 144000. A time right on a boundary gives the one after it.
    return ((time + Zone()) / duration + 1) * duration - Zone();
}

/// Monday after a time.
int64_t NextWeek(int64_t time) {
    // The calendar day has to be the server's, so the offset is added before the week is looked up
    // and taken off again at the end.
    const DateTime day = TimeManager::UNIX_START.AddSeconds(static_cast<double>(time + Zone()));
    const DateTime monday = TimeManager::GetWeekFirstDay(day).AddDays(7);
    return static_cast<int64_t>(TimeManager::GetUnixTimeStamp(monday)) - Zone();
}

}  // namespace

int DonationProfile::DonationNum() const {
    return _member->Now() < NextPeriod(_donationTime) ? _donationNum : 0;
}

int DonationProfile::TeamDonationNum() const {
    // A record without a week has 0 for both times and isn't over, but its number is 0 anyway.
    // With a count at 100 and an end at 200, the number still holds at 200 and is gone at 201.
    const bool isOver = _weekCounted < _weekEnd && _weekEnd < _member->Now();
    return isOver ? 0 : _weekNum;
}

void DonationProfile::LoadProfile(const Text& content) {
    rawData = DataUtil::ParseRecord(content);
    if (!rawData.Is<Json::Object>()) {
        rawData = nullptr;
        return;
    }
    _donationTime = DataUtil::TryGetLong(rawData, "dt", 0);
    _donationNum = DataUtil::TryGetInt(rawData, "dn", 0);
    _totalDonationNum = DataUtil::TryGetInt(rawData, "tdn", 0);
    const Json& week = rawData["twdn"];
    _weekNum = DataUtil::TryGetInt(week, "n", 0);
    _weekCounted = DataUtil::TryGetLong(week, "t", 0);
    _weekEnd = DataUtil::TryGetLong(week, "rt", 0);
}

// Here donorId is the member who made the request, not the one who gives. A request to which
// nothing was given has no entry and counts as 0.
int DonationProfile::GetDonationCount(int donorId, int64_t requestTime, const Text& planeCode) const {
    const Json& count = rawData[ToText(donorId)][ToText(requestTime)][planeCode];
    return count.IsNull() ? 0 : NumberIn<int>(count.ToText());
}

bool DonationProfile::CanDonation(int donorId, int64_t requestTime, const Text& planeCode,
                                  int& reason) const {
    const MiscCfgData& times = CfgDataCollection::GetMiscCfgData();
    const RankEtcCfgData& ranks = CfgDataCollection::GetRankEtcCfgData();
    const int rank = ranks.GetRank(_member->Medals());
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    const PlaneCategory category = plane ? plane->Category : PlaneCategory::None;
    const int forRequest = ranks.GetBpDonateLimit(rank, category);
    const int today = ranks.GetDonateLimit(rank);

    // The first reason that applies is the one reported, so the order matters. At 10 of 10
    // donations it is 3; at 9 of 10, with a blueprint that counts as 2, it is 5.
    reason = 0;
    if (donorId == _member->Id())
        reason = 1;
    else if (_member->Now() < _member->JoinTime() + times.NewTeamDonationLimit)
        reason = 2;
    else if (DonationNum() >= today)
        reason = 3;
    else if (forRequest < 1)
        reason = 4;
    else if (DonationNum() + PlaneUpgradeDataMgr::Inst()->GetDonationEqualNum(category) > today)
        reason = 5;
    else if (GetDonationCount(donorId, requestTime, planeCode) >= forRequest)
        reason = 6;
    else if (_member->OwnBlueprints(planeCode) < 1)
        reason = 7;
    return reason == 0;
}

int64_t DonationProfile::DonationCoolingTime() const {
    // The time until the period ends, whether or not he can still give. With the numbers at
    // NextPeriod it is 144000 - 100000 = 44000.
    const int64_t now = _member->Now();
    return NextPeriod(now) - now;
}

bool DonationProfile::Donation(const Text& planeCode, int userId, int64_t requestTime) {
    const int count = GetDonationCount(userId, requestTime, planeCode) + 1;
    // Comes before any change, so a failure leaves the record and the counts untouched.
    if (!_member->TakeBlueprint(planeCode)) return false;
    // Replaces the member's whole entry, which drops his older requests and keeps the record
    // small. The count therefore had to be read before.
    rawData.Set(ToText(userId), Json::Object{{ToText(requestTime), Json::Object{{planeCode, count}}}});
    Count();
    return true;
}

void DonationProfile::Count() {
    const int64_t now = _member->Now();
    // Has to read the old number before the time changes. After 3 donations in an earlier period
    // this gives 0 + 1; with the new time already set it would give 4.
    _donationNum = DonationNum() + 1;
    _donationTime = now;
    ++_totalDonationNum;
    // Likewise needs the old week's times, which the next two lines overwrite.
    _weekNum = TeamDonationNum() + 1;
    _weekCounted = now;
    _weekEnd = NextWeek(now);
    rawData.Set("dt", _donationTime);
    rawData.Set("dn", _donationNum);
    rawData.Set("tdn", _totalDonationNum);
    rawData.Set("twdn", Json::Object{{"n", _weekNum}, {"t", _weekCounted}, {"rt", _weekEnd}});
}
