/*
 * Turns a player's plane, medals and mode into conditions for finding a room. MatchParam::Of works
 * out his strength and agility and the thresholds for both; Filters joins them with the setup
 * parameters into one or more texts. Modes with special rules return early with a single text, the
 * others go on to the steps by medals.
 */
#include "game/battle/matching/RoomSearch.h"

#include "engine/data/Format.h"
#include "game/battle/matching/MatchAreaData.h"
#include "game/battle/matching/MatchFactorCalc.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/DataAsset.h"
#include "game/config/GameModeHelper.h"

using namespace engine;
using Key = Photon::RoomSearchKey;

namespace {

/// Builds the text with the conditions that a room must meet.
class Filter {
public:
    // Returns a longer copy and leaves this filter as it is, so several texts can grow from one
    // beginning. Adding "a = 1" and then "b <= 2" to an empty filter gives "a = 1 AND b <= 2".
    template <class T>
    Filter And(const char* key, const char* comparison, T value) const {
        Filter longer = *this;
        if (!longer.text.IsEmpty()) longer.text += " AND ";
        longer.text += Format("{0} {1} {2}", key, comparison, value);
        return longer;
    }
    // The range is the room's and includes its ends: a value of 120 finds a room that accepts 100
    // to 120.
    Filter Around(float value, const char* minKey, const char* maxKey) const {
        return And(minKey, "<=", value).And(maxKey, ">=", value);
    }

    Text text = "";
};

std::vector<Text> Texts(const std::vector<Filter>& filters) {
    std::vector<Text> texts;
    for (const Filter& filter : filters) texts.push_back(filter.text);
    return texts;
}

}  // namespace

MatchParam MatchParam::Of(const GameSetupParam& gsParam) {
    const auto areas = FindDataAsset<MatchAreaData>("MatchAreaData");
    const Text& plane = gsParam.Plane();
    MatchParam match;
    // The factor is limited before its area is looked up, so that area and threshold belong to the
    // value that is searched for. The mission's number serves as the stage.
    match.CurrentFactor = areas->Limit(
        MatchFactorCalc::GetMatchFactor(plane, gsParam.GameMode, gsParam.Medal, gsParam.MissionID),
        gsParam.ActMode);
    const MatchArea area = areas->GetMatchArea(match.CurrentFactor);
    match.CurArea = area.Area;
    match.MatchFactorThreshold = area.MatchFactorThreshold();
    match.CurrentAgility = MatchFactorCalc::GetCurrentAgility(plane);
    match.AgilityThreshold = MatchFactorCalc::GetAgilityThreshold(match.CurrentAgility, gsParam.Medal);
    return match;
}

std::vector<Text> RoomSearch::Filters(const GameSetupParam& gsParam, const MatchParam& match) {
    const GameMode mode = gsParam.GameMode;
    const int category = static_cast<int>(gsParam.PlaneCategory);
    Filter filter = Filter()
                        .And(Key::MatchVersionKey, "=", PhotonParams::Inst().MatchVersion)
                        .And(Key::RoomCanJoinKey, "=", 1)
                        .And(Key::GameModeKey, "=", static_cast<int>(mode));
    // Here the stage alone decides; neither strength nor category is compared.
    if (mode == GameMode::ColSato || mode == GameMode::LtGenVictor)
        return {filter.And(Key::StageKey, "=", gsParam.MissionID).text};
    if (mode == GameMode::CLG_SDW) return {filter.And(Key::PlaneCategoryKey, "=", category).text};
    // This stays in each text built below, so a duel's later, wider searches still keep to
    // agility.
    if (mode == GameMode::CLG_SC || mode == GameMode::PHOTON_VER_1V1)
        filter = filter.Around(match.CurrentAgility, Key::MinAgilityKey, Key::MaxAgilityKey);
    if (gsParam.ActMode != ActMode::None)
        return {filter.And(Key::PlaneCategoryKey, "=", category)
                    .And(Key::ActModeKey, "!=", 0)
                    .Around(match.CurrentFactor, Key::MinFactorKey, Key::MaxFactorKey)
                    .text};

    filter = filter.Around(match.CurrentFactor, Key::MinFactorKey, Key::MaxFactorKey);
    const Filter alike = filter.And(Key::PlaneCategoryKey, "=", category);
    // Category 3 finds 2 to 4. This relies on the numeric order of PlaneCategory, so reordering
    // its values changes who meets whom.
    const Filter nearby =
        filter.And(Key::PlaneCategoryKey, "<=", category + 1).And(Key::PlaneCategoryKey, ">=", category - 1);
    const auto outsideEvents = [mode](const Filter& rooms) {
        return GameModeHelper::IsTeamMode(mode) ? rooms.And(Key::ActModeKey, "=", 0) : rooms;
    };
    std::vector<Filter> filters = {alike};
    // With 800 medals the first text is the only one. With 1000, similar planes in rooms above 800
    // are added. With 1600 there are three: the same category, similar planes in rooms up to 1500,
    // and all categories in rooms above 1500.
    if (gsParam.Medal > Medal2)
        filters.insert(filters.end(), {outsideEvents(nearby.And(Key::MedalKey, "<=", Medal2)),
                                       outsideEvents(filter.And(Key::MedalKey, ">", Medal2))});
    else if (gsParam.Medal > Medal1)
        filters.push_back(outsideEvents(nearby.And(Key::MedalKey, ">", Medal1)));
    return Texts(filters);
}
