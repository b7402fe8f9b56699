/*
 * Builds a gift from JSON only when each required key is there, and decides who may still take a
 * copy.
 */
#include "game/social/TeamGift.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Format.h"

using namespace engine;

std::optional<TeamGift> TeamGift::Load(const Json& gift) {
    for (const char* name : {"id", "TId", "TA", "V", "Q", "LC", "T", "RI"})
        if (!gift.Contains(name)) {
            Log::Warning(Format("a team's gift has no \"{0}\"", name));
            return {};
        }
    return ReadRecord<TeamGift>(gift);
}

bool TeamGift::IsFor(int playerId) const {
    // The buyer gets none, even while copies are left.
    return TycoonId != playerId && LeftCount > 0 && !std::ranges::count(ReceiveInfo, playerId);
}
