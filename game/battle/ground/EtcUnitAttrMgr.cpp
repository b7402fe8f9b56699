/*
 * Looks up the strength of ground units, and the gold for destroying them, in one table for each
 * kind. LoadConfig must have run before any lookup, since the getters read the asset it finds.
 */
#include "game/battle/ground/EtcUnitAttrMgr.h"

#include <algorithm>

#include "engine/reflect/TextConversion.h"
#include "game/common/DataAsset.h"

using namespace engine;

namespace {

template <class Attr>
const Attr* Find(const std::vector<Attr>& rows, int level) {
    // Searches row by row, and the first match wins if a level occurs twice. The result points
    // into the asset's own vector, so it holds only while those rows stay unchanged.
    const auto found = std::ranges::find(rows, level, &Attr::level);
    return found != rows.end() ? &*found : nullptr;
}

template <class Attr>
int GoldOf(const Attr* row) {
    return row ? row->gold : 0;
}

}  // namespace

void EtcUnitAttrMgr::LoadConfig() { _etcUnitAttrData = FindDataAsset<EtcUnitAttrData>("EtcUnitAttrData"); }

const AAGunAttr* EtcUnitAttrMgr::GetAAGunAttr(int level) const {
    return Find(_etcUnitAttrData->AAGunAttrData, level);
}

const AAMissileAttr* EtcUnitAttrMgr::GetAAMissileAttr(int level) const {
    return Find(_etcUnitAttrData->AAMissileAttrData, level);
}

const BalloonBombAttr* EtcUnitAttrMgr::GetBalloonBombAttr(int level) const {
    return Find(_etcUnitAttrData->BalloonBombAttrData, level);
}

const RadarUnitAttr* EtcUnitAttrMgr::GetRadarUnitAttr(int level) const {
    return Find(_etcUnitAttrData->RadarAttrData, level);
}

// A kind without a table is logged, but a missing level gives 0 silently. A new kind needs a case
// here.
int EtcUnitAttrMgr::GetKillEtcUnitRewardGold(SpecificType specificType, int level) const {
    switch (specificType) {
        case SpecificType::BalloonBomb:
            return GoldOf(GetBalloonBombAttr(level));
        case SpecificType::AAGun:
            return GoldOf(GetAAGunAttr(level));
        case SpecificType::AAMissile:
            return GoldOf(GetAAMissileAttr(level));
        case SpecificType::RadarUnit:
            return GoldOf(GetRadarUnitAttr(level));
        default:
            Log::Error(ToText(specificType) + " 未配置.");
            return 0;
    }
}
