#include "localserver/Rivals.h"

#include <cmath>

#include "engine/core/PerRun.h"
#include "game/config/ConfigTable.h"
#include "game/config/ExpDataMgr.h"
#include "game/league/SeasonRecord.h"
#include "localserver/Season.h"

using namespace engine;

namespace {

/// The number of rivals. It is a bit smaller than that of places on the leaderboard, so that new players see
/// themselves there.
constexpr size_t Count = 90;
constexpr double Most = 5200;  // the most medals of a rival

/// A rival's medals at this time. Few rivals have many. Those with more medals than a player can begin a
/// season with earn them again until its end, and all have better and worse days.
int MedalsAt(const DateTime& time, int rival) {
    const double goal = 20 + Most * std::pow(1 - static_cast<double>(rival) / Count, 2.2);
    const double start = std::min<double>(goal, SeasonRecord::RestMedalValue);
    const Season season = Season::With(time);
    const double done = (time - season.start).TotalDays() / (season.end - season.start).TotalDays();
    const double day = (time - DateTime()).Days();
    const double form = 0.07 * std::sin(day / 8 + 2.4 * rival) + 0.02 * std::sin(1.3 * day + rival);
    return static_cast<int>(start + (goal - start) * done + goal * form);
}

/// A rival's experience grows with his medals.
int ExpOf(int medals) { return ExpDataMgr::Inst()->GetMinExp(3 + medals / 130); }

const std::vector<Text>& Names() {
    static PerRun<std::vector<Text>> names;
    if (names->empty())
        ConfigTable("virtualPlayer").ForEachRow("players", [&](const ConfigRow& row) {
            if (names->size() < Count) names->push_back(row.Read<Text>("name"));
        });
    return *names;
}

}  // namespace

std::vector<RankingPlace> Rivals::PlacesAt(const DateTime& time) {
    std::vector<RankingPlace> places;
    for (size_t rival = 0; rival < Names().size(); ++rival)
        places.push_back(PlaceAt(time, -1 - static_cast<int>(rival)));
    return places;
}

RankingPlace Rivals::PlaceAt(const DateTime& time, int rivalId) {
    const int rival = -1 - rivalId;
    const int medals = MedalsAt(time, rival);
    return {rivalId, Names().at(rival), medals, ExpOf(medals)};
}
