#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "game/common/RecordFields.h"

/// What a member has bought for his whole team: each of the others may take one copy.
struct TeamGift {
    int id = 0;
    int TycoonId = 0;  // the buyer
    engine::Text TycoonAilas;
    bool IsVip = false;
    int Quantity = 0;              // in one copy
    int LeftCount = 0;             // copies that are left
    std::vector<int> ReceiveInfo;  // the members who have taken one
    int64_t Time = 0;              // when it was bought, in seconds on the server's clock

    /// {"id": 7, "TId": 12, "TA": "Ann", "V": 0, "Q": 50, "LC": 9, "T": 1577836800, "RI": [13]}
    void Fields(RecordFields& record) {
        record("id", id)("TId", TycoonId)("TA", TycoonAilas)("V", IsVip)("Q", Quantity)("LC", LeftCount);
        // No moment that follows a corrected clock: after a login under a date in the past, the gift would be
        // over once the date is right again.
        record("RI", ReceiveInfo)("T", Time);
    }
    /// None when a value is missing, which is logged.
    static std::optional<TeamGift> Load(const engine::Json& gift);

    /// From then on nobody can take one.
    int64_t EndTime() const { return Time + 86400; }
    /// Whether it is shared with a member who has joined at this time: he must have been there before it
    /// came.
    bool IsSharedWith(int playerId, int64_t joined) const { return playerId == TycoonId || joined < Time; }
    /// Whether he can take a copy.
    bool IsFor(int playerId) const;
};
