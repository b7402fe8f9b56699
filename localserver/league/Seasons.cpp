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
/// The seasons whose chests the player has not opened yet, by their first days.
constexpr const char* ChestsKey = "chests";

int Int(const Json& season, std::string_view key) { return DataUtil::TryGetInt(season, key, 0); }
int LeagueOf(const Json& season) { return CfgDataCollection::GetRankEtcCfgData().GetRank(Int(season, "T")); }
bool EndsAmongBest(const Json& season) { return LeagueOf(season) > SeasonRecord::MinSeasonChestLevel; }

/// The medals with which the player doesn't begin the next season.
int TakenAtEndOf(const Json& season) { return std::max(Int(season, "T") - SeasonRecord::RestMedalValue, 0); }

/// Older records only tell that a chest waits.
Json ChestsIn(const Json& record) {
    const Json& last = record["last"];
    if (Int(last, "sb") == 1 && !record.Contains(ChestsKey))
        return Json::Object{{last["startAt"].ToText().Str(), last}};
    return record[ChestsKey];
}

void SetLast(Json& record, Json season, Json chests) {
    season.Set("sb", chests.Size() > 0 ? 1 : 0);
    record.Set("last", std::move(season));
    record.Set(ChestsKey, std::move(chests));
}

/// Notes how a season has ended, and what that brings the player. When a wrong date had ended it before, it
/// has brought him that already.
void End(Json& record, Json season) {
    const Text startAt = season["startAt"].ToText();
    const Json last = record["last"];
    const bool isRewarded = last["startAt"] == startAt && EndsAmongBest(last);
    const bool isAmongBest = !isRewarded && EndsAmongBest(season);
    if (Int(season, "max") >= Int(record["best"], "max")) record.Set("best", season);
    Json chests = ChestsIn(record);
    if (isAmongBest || chests.Contains(startAt)) chests.Set(startAt, season);
    if (isAmongBest) {
        record.Set("medal", Int(record, "medal") + 1);
        record.Set("open", 1);
    }
    SetLast(record, std::move(season), std::move(chests));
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
    Json record = _player[ProfileKey], chests = ChestsIn(record);
    if (chests.Size() == 0) throw Error("no season has left a chest");
    const auto [startAt, season] = chests.Members().front();
    ChestContent(_player, SeasonRecord::SeasonChestId, LeagueOf(season), "season").Give();
    chests.Remove(startAt);
    SetLast(record, record["last"], std::move(chests));
    _player.Set(ProfileKey, std::move(record));
}
