#pragma once

#include <map>

#include "engine/core/FindOr.h"
#include "game/player/PlayerRecord.h"

/// The goods that the player has from activities, such as "_R-Firework". Festivals trade them.
class MiscResProfile : public PlayerRecord<MiscResProfile> {
public:
    /// Reads the server's record: {"_R-Firework": 5}.
    void LoadProfile(const engine::Text& content);
    int GetResAmount(const engine::Text& id) const { return FindOr(dataDic, id, 0); }

private:
    std::map<engine::Text, int> dataDic;
};
