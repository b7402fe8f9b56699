#pragma once

#include <map>

#include "engine/core/FindOr.h"
#include "game/common/ActivityRes.h"
#include "game/player/PlayerRecord.h"

/// The goods that the player has from activities, such as "_R-Firework". Festivals trade them.
class MiscResProfile : public PlayerRecord<MiscResProfile> {
public:
    /// Reads the server's record: {"_R-Firework": 5}.
    void LoadProfile(const engine::Text& content);
    int GetResAmount(const engine::Text& id) const { return FindOr(dataDic, id, 0); }
    /// Whether he has so much of it. Other resources than these are never enough.
    bool IsResEnough(const ActivityRes& price) const {
        return price.ID.Str().starts_with("_R") && GetResAmount(price.ID) >= price.Amount;
    }

private:
    std::map<engine::Text, int> dataDic;
};
