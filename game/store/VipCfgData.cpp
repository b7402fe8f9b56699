/*
 * Loads the memberships on sale and finds them by id, which is the row's number.
 */
#include "game/store/VipCfgData.h"

#include <algorithm>

#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

// The pointer leads into _rows and is valid until LoadConfig replaces them.
const VipCfgInfo* VipCfgData::GetVipCfgInfo(int id) const {
    const auto found = std::ranges::find(_rows, id, &VipCfgInfo::id);
    return found == _rows.end() ? nullptr : &*found;
}

void VipCfgData::LoadConfig() {
    constexpr double Day = 86400;
    std::vector<VipCfgInfo> rows;
    ConfigTable("vipData").ForEachRow([&](const ConfigRow& row) {
        // A "t" of 30 becomes 2592000 seconds.
        rows.push_back({.id = row.Number(),
                        .price = DataUtil::ParseCost(row.Read<engine::Text>("p"), ':'),
                        .sustain = row.Read<int>("t") * Day});
    });
    _rows = std::move(rows);
}
