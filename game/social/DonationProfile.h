#pragma once

#include "engine/data/Json.h"
#include "game/social/IDonationProfile.h"
#include "game/social/TeamPlayer.h"

class DonationProfile : public IDonationProfile {
public:
    explicit DonationProfile(TeamPlayer& member = TeamPlayer::Own()) : _member(&member) {}

    /// The whole record; null when there is none. Besides the numbers it has the blueprints that he has given
    /// for the last request of each member:
    /// {"dt": 1577836800, "dn": 1, "tdn": 9, "twdn": {"n": 4, "t": …, "rt": …}, "12": {"1577836700": {"C01":
    /// 1}}}
    engine::Json rawData;

    int64_t DonationTime() const override { return _donationTime; }
    int DonationNum() const override;
    int TotalDonationNum() const override { return _totalDonationNum; }
    int TeamDonationNum() const override;

    void LoadProfile(const engine::Text& content) override;
    int GetDonationCount(int donorId, int64_t requestTime, const engine::Text& planeCode) const override;
    bool CanDonation(int donorId, int64_t requestTime, const engine::Text& planeCode,
                     int& reason) const override;
    int64_t DonationCoolingTime() const override;
    bool Donation(const engine::Text& planeCode, int userId, int64_t requestTime) override;

private:
    void Count();

    TeamPlayer* _member;
    int64_t _donationTime = 0;
    int _donationNum = 0;  // on the day of the last donation
    int _totalDonationNum = 0;

    // The week's donations: how many, when they were counted, and when the week ends.
    int _weekNum = 0;
    int64_t _weekCounted = 0;
    int64_t _weekEnd = 0;
};
