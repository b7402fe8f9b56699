#pragma once

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

/// The blueprints that a member has given to others of his team. Whose request it was is said by that
/// member's id and the time of his request, in seconds on the server's clock.
class IDonationProfile : public engine::Shared {
public:
    /// When he gave something last.
    virtual int64_t DonationTime() const = 0;
    /// How many blueprints he has given today.
    virtual int DonationNum() const = 0;
    virtual int TotalDonationNum() const = 0;
    /// How many he has given this week.
    virtual int TeamDonationNum() const = 0;

    /// Reads the record. When the text is no JSON object, the numbers stay as they are.
    virtual void LoadProfile(const engine::Text& content) = 0;
    /// How many blueprints he has given for a request.
    virtual int GetDonationCount(int donorId, int64_t requestTime, const engine::Text& planeCode) const = 0;
    /// Whether he can give a blueprint for a request. If not, the reason is 1: it is his own, 2: he is new in
    /// the team, 3: he has given enough today, 4: his league may not give such blueprints, 5: they are worth
    /// more than he may still give today, 6: he has given enough for this request, or 7: he has none.
    virtual bool CanDonation(int donorId, int64_t requestTime, const engine::Text& planeCode,
                             int& reason) const = 0;
    /// The seconds until he may give as much again.
    virtual int64_t DonationCoolingTime() const = 0;
    /// Takes a blueprint from him and notes that he has given it. False when he has none.
    virtual bool Donation(const engine::Text& planeCode, int userId, int64_t requestTime) = 0;
};
