#include "localserver/league/Rivals.h"

#include <algorithm>
#include <cmath>

#include "game/config/ExpDataMgr.h"
#include "game/league/SeasonRecord.h"
#include "game/player/TimeManager.h"
#include "localserver/league/Season.h"
#include "localserver/league/VirtualPlayerTable.h"

using namespace engine;

namespace {

/// The number of rivals. It is a bit smaller than that of places on the leaderboard, so that new players see
/// themselves there.
constexpr size_t Count = 90;
constexpr double Most = 5200;      // the most medals of a rival
constexpr double BestForm = 0.09;  // how much better than usual he can be

/// The medals for which a rival is good enough. Few are so for many.
double GoalOf(int rival) { return 20 + Most * std::pow(1 - static_cast<double>(rival) / Count, 2.2); }

/// A rival's medals at this time. Those with more medals than a player can begin a season with earn them
/// again until its end, and all have better and worse days.
int MedalsAt(const DateTime& time, int rival) {
    const double goal = GoalOf(rival);
    const double start = std::min<double>(goal, SeasonRecord::RestMedalValue);
    const Season season = Season::With(time);
    const double done = (time - season.start).TotalDays() / (season.end - season.start).TotalDays();
    const double day = (time - DateTime()).Days();
    const double form = 0.07 * std::sin(day / 8 + 2.4 * rival) + 0.02 * std::sin(1.3 * day + rival);
    return static_cast<int>(start + (goal - start) * done + goal * form);
}

/// The better a rival is, the more experience he has.
int ExpOf(int rival) {
    const double level = 3 + GoalOf(rival) / 130;
    const int reached = static_cast<int>(level), exp = ExpDataMgr::Inst()->GetMinExp(reached);
    return exp + static_cast<int>((level - reached) * (ExpDataMgr::Inst()->GetMinExp(reached + 1) - exp));
}

/// Some fight more than others, and none the same every day.
int KillsOn(const DateTime& day, int rival) {
    const double zeal = 6 + 4 * std::sin(2.4 * rival), number = (day - DateTime()).Days();
    const double form = 0.5 * std::sin(1.3 * number + rival) + 0.4 * std::sin(number / 6 + 2.4 * rival);
    return static_cast<int>(zeal * (1 + form));
}

/// The part of a day's fights that is over at this time. They fight between eight in the morning and ten in
/// the evening.
double DoneAt(const DateTime& time) {
    return std::clamp((time.TimeOfDay().TotalSeconds() / 3600 - 8) / 14, 0.0, 1.0);
}

}  // namespace

bool Rivals::IsRanked(int playerId) { return IsRival(playerId) && playerId >= -static_cast<int>(Count); }

std::vector<RankingPlace> Rivals::PlacesAt(const DateTime& time) {
    std::vector<RankingPlace> places;
    const size_t count = std::min(Count, VirtualPlayerTable::Inst()->People().size());
    for (size_t rival = 0; rival < count; ++rival)
        places.push_back(PlaceAt(time, -1 - static_cast<int>(rival)));
    return places;
}

RankingPlace Rivals::PlaceAt(const DateTime& time, int rivalId) {
    if (!IsRanked(rivalId)) throw Error(Format("there is no rival {0}", rivalId));
    const int rival = -1 - rivalId;
    const auto& person = VirtualPlayerTable::Inst()->People().at(static_cast<size_t>(rival));
    return {rivalId, person.name, MedalsAt(time, rival), ExpOf(rival), person.avatar};
}

int Rivals::BestMedals(int rivalId) { return static_cast<int>(GoalOf(-1 - rivalId) * (1 + BestForm)); }

int Rivals::KillsThisWeek(const DateTime& time, int rivalId) {
    const int rival = -1 - rivalId;
    int kills = static_cast<int>(KillsOn(time.Date(), rival) * DoneAt(time));
    for (DateTime day = TimeManager::GetWeekFirstDay(time); day < time.Date(); day = day.AddDays(1))
        kills += KillsOn(day, rival);
    return kills;
}
