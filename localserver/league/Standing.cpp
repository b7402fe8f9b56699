#include "localserver/league/Standing.h"

#include "game/league/SeasonRecord.h"

using namespace engine;

namespace {

Standing::Result ResultOf(const Json& season) {
    return {season["startAt"].ToText(), static_cast<int>(season["T"].Number().value_or(0))};
}

}  // namespace

Standing::Standing(const Player& player)
    : id(player.Number("id")),
      exp(player.Number("Exp")),
      vip(player["Vip"].Number().value_or(0)),
      name(player["UserAlias"].ToText()),
      avatar(player["UserAvatar"].ToText()),
      season(ResultOf(player["MedalRecord"]["cur"])),
      last(ResultOf(player["MedalRecord"]["last"])) {}

Standing::Standing(const RankingPlace& rival, const Text& startAt)
    : id(rival.id), exp(rival.exp), name(rival.name), avatar(rival.avatar), season(startAt, rival.medals) {}

void Standing::Renew(const Text& startAt) {
    if (season.startAt == startAt) return;
    last = std::exchange(season, {startAt, std::min(season.medals, SeasonRecord::RestMedalValue)});
}
