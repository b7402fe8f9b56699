/*
 * Builds leaderboard entries from a player's record or a rival's place, and can move an entry on
 * to the running season without changing the record.
 */
#include "localserver/league/Standing.h"

#include "game/league/SeasonRecord.h"
#include "localserver/league/Seasons.h"

using namespace engine;

Standing::Standing(const Player& player)
    : id(player.Id()),
      exp(player.Exp()),
      vip(player.VipEnd()),
      name(player.Name()),
      avatar(player.Avatar()),
      season(Seasons::Current(player)),
      last(Seasons::Last(player)) {}

Standing::Standing(const RankingPlace& rival, const Text& startAt)
    : id(rival.id), exp(rival.exp), name(rival.name), avatar(rival.avatar), season(startAt, rival.medals) {}

void Standing::Renew(const Text& startAt) {
    if (season.startAt == startAt) return;
    // The new value is worked out before the exchange, so last keeps the full medals while season
    // starts with at most RestMedalValue.
    last = std::exchange(season, {startAt, std::min(season.medals, SeasonRecord::RestMedalValue)});
}
