/*
 * Keeps the player's latest request for blueprints and tells when he may make the next one. Two
 * waits apply, one after joining a team and one after the last request, and both CanRequest and
 * RequestCoolingTime work them out from the same times.
 */
#include "game/social/DonationRequestProfile.h"

#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"

using namespace engine;

void DonationRequestProfile::LoadProfile(const Text& content) {
    const Json record = DataUtil::ParseRecord(content);
    // Reads into a fresh profile of the same member, so nothing of the earlier request is mixed
    // in. Anything but an object leaves this one unchanged.
    if (record.Is<Json::Object>()) *this = ReadRecord(record, DonationRequestProfile(*_member));
}

bool DonationRequestProfile::CanRequest(int& reason) const {
    const MiscCfgData& times = CfgDataCollection::GetMiscCfgData();
    const int64_t now = _member->Now();
    reason = 0;
    if (now < _member->JoinTime() + times.NewTeamRequestLimit)
        reason = 1;
    else if (now < _requestTime + times.DonationRequestDuration)
        reason = 2;
    return reason == 0;
}

int64_t DonationRequestProfile::RequestCoolingTime() const {
    const MiscCfgData& times = CfgDataCollection::GetMiscCfgData();
    // The later end counts. A request at 1000 with a wait of 600 and a joining at 1200 with 300
    // give 1600, so at 1550 there are 50 seconds left.
    const int64_t next = std::max(_requestTime + times.DonationRequestDuration,
                                  _member->JoinTime() + times.NewTeamRequestLimit);
    return std::max<int64_t>(next - _member->Now(), 0);
}

// Overwrites the previous request without checking the waits; CanRequest has to be asked before.
void DonationRequestProfile::Ask(const Text& planeCode, int limit, int teamId) {
    _requestTime = _member->Now();
    _planeCode = planeCode;
    _receiveNum = 0;
    _limitNum = limit;
    _teamId = teamId;
}
