#include "localserver/league/Seasons.h"

#include "engine/core/Error.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/league/SeasonRecord.h"
#include "localserver/chests/ChestContent.h"
#include "localserver/league/Season.h"

using namespace engine;

namespace {

int Int(const Json& season, std::string_view key) { return DataUtil::TryGetInt(season, key, 0); }
int LeagueOf(const Json& season) { return CfgDataCollection::GetRankEtcCfgData().GetRank(Int(season, "T")); }

Standing::Result ResultOf(const Json& season) {
    return {season["startAt"].ToText(), static_cast<int>(season["T"].Number().value_or(0))};
}

}  // namespace

Standing::Result Seasons::Current(const Player& player) { return ResultOf(player[ProfileKey]["cur"]); }
Standing::Result Seasons::Last(const Player& player) { return ResultOf(player[ProfileKey]["last"]); }

int Seasons::MostMedals(const Player& player) {
    const Json& record = player[ProfileKey];
    return std::max(Int(record["cur"], "max"), Int(record["best"], "max"));
}

void Seasons::AddMedals(int change, double seconds) {
    Renew(seconds);
    Json season = _player[ProfileKey]["cur"];
    const int medals = std::max(Int(season, "T") + change, 0);
    season.Set("T", medals);
    season.Set("max", std::max(Int(season, "max"), medals));
    _player.Set(ProfileKey, "cur", std::move(season));
}

void Seasons::Renew(double seconds) {
    const Text startAt = Season::At(seconds).Name();
    Json record = _player[ProfileKey];
    Json ended = record["cur"];
    if (ended["startAt"] == startAt) return;
    const int medals = std::min(Int(ended, "T"), SeasonRecord::RestMedalValue);
    if (!ended.IsNull()) {
        if (Int(ended, "max") >= Int(record["best"], "max")) record.Set("best", ended);
        const bool isAmongBest = LeagueOf(ended) > SeasonRecord::MinSeasonChestLevel;
        // A chest that the player has not opened yet stays.
        if (isAmongBest || Int(record["last"], "sb") == 1) ended.Set("sb", 1);
        if (isAmongBest) {
            record.Set("medal", Int(record, "medal") + 1);
            record.Set("open", 1);
        }
        record.Set("last", std::move(ended));
    }
    record.Set("cur", Json::Object{{"T", medals}, {"max", medals}, {"startAt", startAt}});
    _player.Set(ProfileKey, std::move(record));
}

void Seasons::ReceiveChest() {
    Json last = _player[ProfileKey]["last"];
    if (Int(last, "sb") != 1) throw Error("the last season has left no chest");
    ChestContent(_player, SeasonRecord::SeasonChestId, LeagueOf(last), "season").Give();
    last.Remove("sb");
    _player.Set(ProfileKey, "last", std::move(last));
}
