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

/// In a season to which the clock has gone back: the one that it has left.
constexpr const char* LeftKey = "left";
/// There, too: the medals that he has won in that one. Its end takes none of them.
constexpr const char* WonKey = "won";

int Int(const Json& season, std::string_view key) { return DataUtil::TryGetInt(season, key, 0); }
int LeagueOf(const Json& season) { return CfgDataCollection::GetRankEtcCfgData().GetRank(Int(season, "T")); }

/// The medals with which the player doesn't begin the next season.
int TakenAtEndOf(const Json& season) { return std::max(Int(season, "T") - SeasonRecord::RestMedalValue, 0); }

/// Notes how a season has ended, and what that brings the player. When a wrong date had ended it before, it
/// has brought him that already.
void End(Json& record, Json season) {
    const Json last = record["last"];
    const bool isRewarded = last["startAt"] == season["startAt"];
    const bool isAmongBest = !isRewarded && LeagueOf(season) > SeasonRecord::MinSeasonChestLevel;
    if (Int(season, "max") >= Int(record["best"], "max")) record.Set("best", season);
    // A chest that the player has not opened yet stays.
    if (isAmongBest || Int(last, "sb") == 1) season.Set("sb", 1);
    if (isAmongBest) {
        record.Set("medal", Int(record, "medal") + 1);
        record.Set("open", 1);
    }
    record.Set("last", std::move(season));
}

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
    Json season = record["cur"];
    const Json last = record["last"];
    if (season["startAt"] == startAt) return;
    int medals = Int(season, "T");
    Json next = Json::Object{{"startAt", startAt}};
    if (startAt < season["startAt"].ToText()) {
        // The date was wrong, or is now. A season that had ended too early goes on.
        next.Set(LeftKey, season["startAt"]);
        if (last["startAt"] == startAt) {
            medals += TakenAtEndOf(last);
            next.Set(WonKey, medals - Int(last, "T"));
        }
    } else if (!season.IsNull() && (season[LeftKey] != startAt || last["startAt"] == season["startAt"])) {
        const int wonAhead = season[LeftKey] == startAt ? Int(season, WonKey) : 0;
        season.Set("T", std::max(medals - wonAhead, 0));
        medals -= TakenAtEndOf(season);
        End(record, std::move(season));
    }
    next.Set("T", medals);
    next.Set("max", medals);
    record.Set("cur", std::move(next));
    _player.Set(ProfileKey, std::move(record));
}

void Seasons::ReceiveChest() {
    Json last = _player[ProfileKey]["last"];
    if (Int(last, "sb") != 1) throw Error("the last season has left no chest");
    ChestContent(_player, SeasonRecord::SeasonChestId, LeagueOf(last), "season").Give();
    last.Remove("sb");
    _player.Set(ProfileKey, "last", std::move(last));
}
