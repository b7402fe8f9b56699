/*
 * Loads the table of leagues and answers questions by rank or by medals. LoadConfig turns each row
 * into an item through ReadItem and ReadLimits. The getters for single values go through
 * GetRankEtcCfgItem, which yields an item for any rank, so they need no check for null.
 */
#include "game/config/RankEtcCfgData.h"

#include "engine/core/FindOr.h"
#include "engine/data/Numbers.h"
#include "engine/reflect/ClassInfo.h"
#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

using namespace engine;

namespace {

using Limits = OrderedMap<PlaneCategory, int>;

/// Reads an object such as {"C": 2, "B": 1}
Limits ReadLimits(const ConfigRow& row, std::string_view column, const Json& cell) {
    const auto* entries = cell.As<Json::Object>();
    if (!entries) row.Fail(column, "no limits by category");
    Limits limits;
    for (const auto& [name, value] : *entries) {
        const EnumValue* category = EnumInfo::Of(typeid(PlaneCategory))->FindName(name);
        const auto limit = ReadNumber<int>(value.ToText());
        if (!category || !limit) row.Fail(column, "\"" + name + "\" is no category with a whole number");
        const auto key = static_cast<PlaneCategory>(category->value);
        if (limits.contains(key)) row.Fail(column, "\"" + name + "\" is there twice");
        limits[key] = *limit;
    }
    return limits;
}

RankEtcCfgItem ReadItem(const ConfigRow& row) {
    const auto number = [&row](const char* column) { return row.Read<int>(column, 0); };
    RankEtcCfgItem item;
    item.rank = row.Number();
    item.minMedal = number("minMedal");
    item.Rwd_win = number("winRwd");
    item.Rwd_1 = number("1v1Rwd");
    item.Rwd_2 = number("2v2Rwd");
    item.Rwd_3 = number("4v4Rwd");
    item.bpRequestDic = ReadLimits(row, "bpReq", row.Value()["bpReq"]);
    // The daily limit stands among the categories and has to be taken out before ReadLimits, which
    // would reject its name. {"dl": 5, "C": 2} gives a DonateLimit of 5 and a limit of 2 for C.
    Json donations = row.Value()["bpDon"];
    item.DonateLimit = DataUtil::TryGetInt(donations, "dl", 0);
    donations.Remove("dl");
    item.bpDonateDic = ReadLimits(row, "bpDon", donations);
    item.FreeGold = number("fg");
    item.FreeChip = number("fc");
    return item;
}

}  // namespace

void RankEtcCfgData::LoadConfig() {
    // Fills a local map first, so that an exception in a row leaves the previous leagues in place.
    std::map<int, RankEtcCfgItem> ranks;
    ConfigTable("rankEtcData").ForEachRow([&](const ConfigRow& row) { ranks[row.Number()] = ReadItem(row); });
    _dataDic = std::move(ranks);
}

// Takes the highest rank whose minimum is met. With minimums of 0, 100 and 300, 150 medals give
// rank 2. Too few medals for any rank still give 1.
int RankEtcCfgData::GetRank(int medal) const {
    int reached = 1;
    for (const auto& [rank, item] : _dataDic)
        if (item.minMedal <= medal) reached = std::max(reached, rank);
    return reached;
}

const RankEtcCfgItem& RankEtcCfgData::GetRankEtcCfgItem(int rank) const {
    static const RankEtcCfgItem missing{.minMedal = 999999};
    // The inner max keeps the bounds in order for an empty table, where MaxRank is 0. With 7
    // ranks, 9 becomes 7 and 0 becomes 1.
    const auto found = _dataDic.find(std::clamp(rank, 1, std::max(MaxRank(), 1)));
    return found != _dataDic.end() ? found->second : missing;
}

int RankEtcCfgData::GetBpRequestLimit(int rank, PlaneCategory category) const {
    return FindOr(GetRankEtcCfgItem(rank).bpRequestDic, category, 0);
}
int RankEtcCfgData::GetBpDonateLimit(int rank, PlaneCategory category) const {
    return FindOr(GetRankEtcCfgItem(rank).bpDonateDic, category, 0);
}
