/*
 * Turns the nested JSON record of first purchases into a flat set of festival and pack pairs,
 * replacing what was loaded before.
 */
#include "game/store/offers/FirstPurchaseRecordMgr.h"

#include "game/common/DataUtil.h"
#include "game/common/ValueConversion.h"

using namespace engine;

void FirstPurchaseRecordMgr::LoadProfile(const Text& record) {
    _bought.clear();
    const Json festivals = DataUtil::ParseRecord(record);
    // Only the value 1 counts: {"101": {"0": 1, "2": 0}} yields the single pair (101, 0).
    for (const auto& [festival, packs] : festivals.Members())
        for (const auto& [pack, isBought] : packs.Members())
            if (isBought == Json(1)) _bought.emplace(NumberIn<int>(festival), NumberIn<int>(pack));
}
