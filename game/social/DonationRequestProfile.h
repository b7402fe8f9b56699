/*
 * Holds a member's latest request for blueprints and maps its fields to short record keys through
 * one field list. What he receives is counted against the limit, and the request stays open while
 * the count is below it.
 */
#pragma once

#include "game/common/RecordFields.h"
#include "game/social/IDonationRequestProfile.h"
#include "game/social/TeamPlayer.h"

class DonationRequestProfile : public IDonationRequestProfile {
public:
    explicit DonationRequestProfile(TeamPlayer& member = TeamPlayer::Own()) : _member(&member) {}

    int64_t RequestTime() const override { return _requestTime; }
    engine::Text PlaneCode() const override { return _planeCode; }
    int ReceiveNum() const override { return _receiveNum; }
    int LimitNum() const override { return _limitNum; }
    int TeamId() const override { return _teamId; }

    /// {"rt": 1577836800, "pcode": "C01", "rn": 2, "lt": 10, "tmid": 7}
    void Fields(RecordFields& record) {
        record("rt", _requestTime)("pcode", _planeCode)("rn", _receiveNum)("lt", _limitNum)("tmid", _teamId);
    }
    void LoadProfile(const engine::Text& content) override;

    int64_t RequestCoolingTime() const override;
    bool CanRequest(int& reason) const override;
    // Before the first request both numbers are 0, so this is false.
    bool IsValid() const override { return _receiveNum < _limitNum; }

    /// Begins a new request, which replaces the last one.
    void Ask(const engine::Text& planeCode, int limit, int teamId);
    void Receive() { ++_receiveNum; }

private:
    // Not owned: it points to the object given to the constructor, which must outlive this
    // profile.
    TeamPlayer* _member;
    int64_t _requestTime = 0;
    engine::Text _planeCode = "";
    int _receiveNum = 0;
    int _limitNum = 0;
    int _teamId = 0;
};
