/*
 * Builds argument lists for server requests that are partly plausible and partly absurd. Texts
 * gathered by Learn feed DrawText, and through it the battles and mixed values; DrawFor goes
 * through a request's parameters and picks a draw for each by its type. The draws share one
 * generator that belongs to the caller, so their order decides the outcome, and an added or moved
 * draw changes what follows it.
 */
#include "tests/pilots/OddValues.h"

#include "game/basemap/MapStatus.h"
#include "game/battle/missions/BattleStatus.h"
#include "localserver/Requests.h"

using namespace engine;

std::vector<const MethodInfo*> OddValues::AllRequests() {
    std::vector<const MethodInfo*> all;
    // A class counts when Requests is its direct base; one that derives through another class is
    // passed over. The pointers lead into the class's own list of methods and hold as long as that
    // list does.
    for (const ClassInfo* feature : ClassInfo::All())
        if (feature->baseId && *feature->baseId == typeid(Requests))
            for (const MethodInfo& method : feature->methods)
                if (method.access == Access::Public && !method.IsStatic()) all.push_back(&method);
    return all;
}

Json::List OddValues::DrawFor(const MethodInfo& request, const Player& player) {
    Json::List values;
    // A parameter of type Json is taken for a battle, and the others go by their kind.
    for (const TypeInfo* type : request.signature->parameters)
        values.push_back(*type->id == typeid(Json) ? DrawBattle(player) : Draw(*type));
    return values;
}

void OddValues::Learn(const Json& value) {
    const auto add = [this](const Text& text) {
        // A text enters a list the first time it is met, so frequent ones are not drawn more
        // often. "B08" has size 3 and goes to the short ones, "Gold" has size 4 and goes to the
        // longer ones.
        if (_known.insert(text).second) (text.Size() < 4 ? _names : _texts).push_back(text);
    };
    for (const auto& [name, member] : value.Members()) add(name), Learn(member);
    for (const Json& item : value.Items()) Learn(item);
    // A text that looks like a list or an object is opened and its contents are learned in its
    // place. If it cannot be parsed, an empty Json is learned instead.
    if (const auto* text = value.As<std::string>())
        text->starts_with("{") || text->starts_with("[") ? Learn(Json::Parse(*text).value_or(Json()))
                                                         : add(*text);
}

Json OddValues::Draw(const TypeInfo& type) {
    if (_random.Chance(0.05f)) return DrawAnything();
    switch (type.kind) {
        case TypeKind::Text:
            return DrawText();
        case TypeKind::Bool:
            return _random.Chance(0.5f);
        default:
            return DrawNumber();
    }
}

Json OddValues::DrawAnything() {
    // The upper bound is exclusive, as the indexing with Range in the other draws needs, so the
    // default stands for 7 alone.
    switch (_random.Range(0, 8)) {
        case 0:
            return {};
        case 1:
            return _random.Chance(0.5f);
        case 2:
            return 0.5 - _random.Unit();
        case 3:
            // Finite as a double, but far outside every integer type and float.
            return _random.Chance(0.5f) ? 1e300 : -1e300;
        case 4:
            return DrawText();
        case 5:
            return Json::List{DrawNumber(), DrawText()};
        case 6:
            return Json::Object{{DrawText().Str(), DrawNumber()}};
        default:
            return DrawNumber();
    }
}

int64_t OddValues::DrawNumber() {
    constexpr int64_t Odd[] = {-1, std::numeric_limits<int>::max(), std::numeric_limits<int>::min(),
                               std::numeric_limits<int64_t>::max(), 1'000'000'000};
    if (_random.Chance(0.15f)) return Odd[_random.Range(0, static_cast<int>(std::size(Odd)))];
    // Gives 0 to 11 or 0 to 399. With the odd numbers taken off first, 0.85 * 0.7, about 60 of 100
    // draws, come from the small range.
    return _random.Range(0, _random.Chance(0.7f) ? 12 : 400);
}

Text OddValues::DrawText() {
    static const Text Odd[] = {nullptr, "",          "../ana",   "-1",
                               "7",     "{\"a\":1}", "\xff\xfe", std::string(30'000, 'W')};
    if (_random.Chance(0.15f)) return Odd[_random.Range(0, static_cast<int>(std::size(Odd)))];
    // Both lists start with one entry, so there is something to draw before anything has been
    // learned.
    const auto& texts = _random.Chance(0.7f) ? _names : _texts;
    return texts[static_cast<size_t>(_random.Range(0, static_cast<int>(texts.size())))];
}

Json OddValues::DrawBattle(const Player& player) {
    const auto bases = player.Get<MapStatus>().sites;
    if (bases.empty()) return DrawAnything();
    // The references lead into the local copy of the sites, which therefore has to live until the
    // battle is filled.
    const auto& [position, site] =
        *std::next(bases.begin(), _random.Range(0, static_cast<int>(bases.size())));
    const auto& base = dynamic_cast<const MapBuilding_Common&>(*site.building);
    BattleStatus battle;
    battle.GameMode = base.GameMode;
    battle.MissionID = base.matchLevel;
    battle.MapPosID = position;
    // The cast cuts the number to 32 bits: the largest int64_t becomes -1.
    battle.Weapons = {{DrawText(), static_cast<int>(DrawNumber())}};
    // Counts down, so the seconds fall: a draw of 3 gives events at 3, 2 and 1, and a draw of 0
    // gives none.
    for (int i = _random.Range(0, 12); i > 0; --i)
        battle.Events.push_back({.Code = static_cast<BattleEventsCode>(_random.Range(0, 30)),
                                 .Seconds = i,
                                 .Value = static_cast<int>(DrawNumber())});
    // The loop reads the untouched copy while the other one changes, so Set cannot disturb the
    // iteration.
    const Json plain = WriteRecord(battle);
    Json status = plain;
    for (const auto& [name, value] : plain.Members())
        if (_random.Chance(0.1f)) status.Set(name, DrawAnything());
    return status;
}
