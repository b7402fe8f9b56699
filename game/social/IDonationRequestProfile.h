#pragma once

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

/// The blueprints for which a member has asked his team last. Times are seconds on the server's clock.
class IDonationRequestProfile : public engine::Shared {
public:
    virtual int64_t RequestTime() const = 0;
    virtual engine::Text PlaneCode() const = 0;
    virtual int ReceiveNum() const = 0;
    /// How many blueprints the request may bring.
    virtual int LimitNum() const = 0;
    /// The team that he has asked.
    virtual int TeamId() const = 0;

    /// Reads the record; a text that is no JSON object changes nothing.
    virtual void LoadProfile(const engine::Text& content) = 0;
    /// The seconds until he may ask again; 0 when he may.
    virtual int64_t RequestCoolingTime() const = 0;
    /// Whether he may ask now. If not, the reason is 1: he is new in the team, or 2: he has just asked.
    virtual bool CanRequest(int& reason) const = 0;
    /// Whether the request can bring more blueprints.
    virtual bool IsValid() const = 0;
};
