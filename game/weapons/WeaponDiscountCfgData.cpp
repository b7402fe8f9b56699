/*
 * Reads the weekly sale and keeps its offers in one map, whose keys join the group and the weapon.
 * LoadConfig writes these keys and FindWeaponDiscountInfo builds them again, so their form must
 * change in both.
 */
#include "game/weapons/WeaponDiscountCfgData.h"

#include "engine/reflect/ClassInfo.h"
#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"
#include "game/player/TimeManager.h"

using namespace engine;

void WeaponDiscountCfgData::LoadConfig() {
    const ConfigTable table("weaponDiscount");
    const Json& root = table.Root();
    // Only the number 1 opens the sale; a missing entry leaves it closed.
    _isOpen = DataUtil::TryGetInt(root, "open", 0) == 1;
    _purchaseLimitTimes = DataUtil::TryGetInt(root, "times", 0);
    _openOffset = TimeManager::ReadTime("open", root["date"]);
    _closeOffset = TimeManager::ReadTime("close", root["date"]);
    // Offers that a newly loaded table no longer has must not survive.
    _infoDic.clear();
    for (const auto type : {WeaponDiscountType::t1, WeaponDiscountType::t2})
        for (const auto& [code, offer] : root["discount"][ToText(type)].Members())
            _infoDic[ToText(type) + "_" + code] = {code, type, DataUtil::TryGetInt(offer, "amt", 0),
                                                   DataUtil::TryGetInt(offer, "cst", 0),
                                                   DataUtil::TryGetFloat(offer, "dis", 0)};
}

const WeaponDiscountInfo* WeaponDiscountCfgData::FindWeaponDiscountInfo(const Text& group,
                                                                        const Text& code) const {
    // Group "t1" and weapon "C3" are looked up as "t1_C3".
    const auto found = _infoDic.find(group + "_" + code);
    // The pointer leads into the map, so it must not be kept beyond the next LoadConfig.
    return found != _infoDic.end() ? &found->second : nullptr;
}
