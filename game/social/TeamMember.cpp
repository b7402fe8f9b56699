/*
 * Builds a team member from the server's description. Plain fields come from the field list, while
 * level, season and join times are worked out afterwards, partly from JSON texts nested in the
 * description.
 */
#include "game/social/TeamMember.h"

#include "game/common/DataUtil.h"
#include "game/config/ExpDataMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/social/DonationProfile.h"
#include "game/social/DonationRequestProfile.h"

using namespace engine;

// The id and both profiles are set before ReadRecord starts from this object, so they survive the
// assignment.
TeamMember::TeamMember(int id, const Json& member)
    : id(id),
      DonationRequestProfile(Make<::DonationRequestProfile>()),
      DonationProfile(Make<::DonationProfile>()) {
    *this = ReadRecord(member, *this);
    // Needs Exp, so it follows ReadRecord.
    Level = ExpDataMgr::Inst()->GetLevel(Exp);
    ReadSeason(DataUtil::ParseRecord(member["MedalRecord"].ToText()));
    const Json joined = DataUtil::ParseRecord(member["TeamEtc"].ToText());
    joinTeamTime = DataUtil::TryGetLong(joined, "jt", 0);
    realyJoinTeamTime = DataUtil::TryGetLong(joined, "rjt", 0);
    if (member.Contains("DR")) DonationRequestProfile->LoadProfile(member["DR"].ToText());
    if (member.Contains("DN")) DonationProfile->LoadProfile(member["DN"].ToText());
}

// VSPoint is set even for a season that is over; InSeason tells the difference.
void TeamMember::ReadSeason(const Json& medals) {
    const SeasonRecord season = MedalRecordMgr::ParseSeason(medals["cur"]);
    VSPoint = season.T;
    InSeason = SeasonRecordMgr::Inst()->IsRunning(season);
}
