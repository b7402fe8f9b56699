#include "tests/pilots/Rogue.h"

#include <algorithm>

#include "engine/assets/Template.h"
#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/basemap/MissionCode.h"
#include "game/battle/missions/BattleStatus.h"
#include "game/common/DESEncryption.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/assets/ABManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/player/TimeManager.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "localserver/Requests.h"
#include "localserver/player/Players.h"

using namespace engine;

namespace {

constexpr const char* Names[] = {"rogue", "ana", "ben"};

std::string Folder() { return Files::PersistentFolder() + "/players"; }

/// The requests of all features.
std::vector<const MethodInfo*> AllRequests() {
    std::vector<const MethodInfo*> all;
    for (const ClassInfo* feature : ClassInfo::All())
        if (feature->baseId && *feature->baseId == typeid(Requests))
            for (const MethodInfo& method : feature->methods)
                if (method.access == Access::Public && !method.IsStatic()) all.push_back(&method);
    return all;
}

/// The amounts in a profile, whose records may be written as texts.
void Count(const Json& value, const std::string& place, std::map<std::string, double>& amounts) {
    if (value.Number()) amounts[place] += *value.Number();
    for (const auto& [name, member] : value.Members()) Count(member, place + "." + name, amounts);
    if (const auto* text = value.As<std::string>(); text && text->starts_with("{"))
        Count(Json::Parse(*text).value_or(Json()), place, amounts);
    if (value.Is<Json::List>()) amounts[place] += static_cast<double>(value.Size());
}

std::map<std::string, double> AmountsIn(const Json& profile) {
    std::map<std::string, double> amounts;
    for (const char* record : {"Gold", "Diamond", "Exp", "Vip", "OwnerPlanes", "Blueprint", "Weapon", "Parts",
                               "RawMat", "SpareEquipment", "PlaneLevel", "MiscRes"})
        Count(profile[record], record, amounts);
    return amounts;
}

}  // namespace

Rogue::Rogue(uint32_t seed) : _server(Folder()), _random(seed) {
    Random::Shared().Seed(seed);
    Time::Simulate(DateTime(2027, 2, 1).UnixMilliseconds());
    SceneObject::Create("Clock")->Add<TimeManager>();
    AddTemplateReaders();
    GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    GameFramework::ABManager::LoadInstalled({"filterwords"});
    Players players(Folder());
    for (const char* name : Names) {
        Player& player = players.Open(name, "phone");
        player.Set("Exp", 150'000);
        player.Set("Gold", 3'000'000);
        player.Set("Diamond", 20'000);
        Learn(player.Profile());
    }
    Team& team = players.CreateTeam(players.Open("ana", "phone").Number("id"), 0);
    for (const char* name : {"ben", Names[0]})
        players.Join(team, players.Open(name, "phone").Number("id"), 0);
    players.Save();
    _owned = AmountsIn(players.Open(Names[0], "phone").Profile());
    for (const Text& plane : PlaneEtcInfoMgr::Inst()->GetPlaneList()) _names.push_back(plane);
    for (const WeaponType type : {WeaponType::Missile, WeaponType::Cannon})
        for (const Text& weapon : WeaponPropertyMgr::Inst()->GetWeaponCodeList(type))
            _names.push_back(weapon);
}

Text Rogue::Try(int count) {
    const auto requests = AllRequests();
    for (int i = 0; i < count; ++i)
        Try(*requests[static_cast<size_t>(_random.Range(0, static_cast<int>(requests.size())))]);
    Text report;
    for (const auto& [name, booty] : _booty) {
        report += Format("{0}: {1} of {2}", name, booty.successes, booty.tries);
        for (const auto& [what, amount] : booty.gains)
            if (amount != 0) report += Format(", {0} {1}", what, amount);
        report += "\n";
    }
    return report;
}

/// Tries a request once, or several times at the same moment.
void Rogue::Try(const MethodInfo& method) {
    Time::Simulate(Time::UtcMilliseconds() + (_random.Chance(0.05f) ? 3'600'000 : 1000));
    Json::List values;
    for (const TypeInfo* type : method.signature->parameters) values.push_back(Draw(*type));
    Booty& booty = _booty[method.name];
    for (int times = _random.Chance(0.2f) ? 3 : 1; times > 0; --times) {
        Json::List sent = values;
        sent.push_back(_random.Chance(0.9f) ? Json(Time::UtcMilliseconds() + times) : DrawAnything());
        const Json answer = Send(Json::Object{{"method", method.name}, {"params", std::move(sent)}});
        ++booty.tries;
        const auto isError = [](const Json& reply) { return reply["method"] == "ProcessError"; };
        if (std::ranges::any_of(answer.Items(), isError)) continue;
        ++booty.successes;
        const Json profile = Player(Folder(), Names[0]).Profile();
        Learn(profile);
        const auto before = std::exchange(_owned, AmountsIn(profile));
        for (const auto& [what, amount] : _owned) booty.gains[what] += amount - FindOr(before, what, 0.0);
    }
}

Json Rogue::Send(const Json& request) {
    const Json envelope =
        Json::Object{{"params", Json::List{Json::List{request.Write()}, Names[0], "phone"}}};
    const Text data = DESEncryption::Encrypt(envelope.Write(), EmbeddedConfig::Http());
    const auto answer =
        _server.Handle({.path = std::string(GameServer::Path), .fields = {{"RPCData", data.Str()}}});
    const auto reply = Json::Parse(DESEncryption::Decrypt(answer.body, EmbeddedConfig::Http()));
    if (!reply) throw Error("the server has no answer to " + request.Write());
    return (*reply)["params"];
}

/// Remembers the names and texts in a value, to use them elsewhere.
void Rogue::Learn(const Json& value) {
    const auto add = [this](const Text& text) {
        if (_known.insert(text).second) (text.Size() < 4 ? _names : _texts).push_back(text);
    };
    for (const auto& [name, member] : value.Members()) add(name), Learn(member);
    for (const Json& item : value.Items()) Learn(item);
    if (const auto* text = value.As<std::string>())
        text->starts_with("{") || text->starts_with("[") ? Learn(Json::Parse(*text).value_or(Json()))
                                                         : add(*text);
}

Json Rogue::Draw(const TypeInfo& type) {
    if (_random.Chance(0.05f)) return DrawAnything();
    if (*type.id == typeid(Json)) return DrawBattle();
    switch (type.kind) {
        case TypeKind::Text:
            return DrawText();
        case TypeKind::Bool:
            return _random.Chance(0.5f);
        default:
            return DrawNumber();
    }
}

Json Rogue::DrawAnything() {
    switch (_random.Range(0, 8)) {
        case 0:
            return {};
        case 1:
            return _random.Chance(0.5f);
        case 2:
            return 0.5 - _random.Unit();
        case 3:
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

/// A battle for a base on his map, with made-up events and some changed values.
Json Rogue::DrawBattle() {
    const Json record = Player(Folder(), Names[0])["MapStatus"]["pos"];
    const auto& bases = record.Members();
    if (bases.empty()) return DrawAnything();
    const auto& [position, base] =
        bases[static_cast<size_t>(_random.Range(0, static_cast<int>(bases.size())))];
    const auto mission = MissionCode::Parse(base["code"].ToText());
    BattleStatus battle;
    battle.GameMode = mission.mode;
    battle.MissionID = mission.level;
    battle.MapPosID = position;
    battle.Weapons = {{DrawText(), static_cast<int>(DrawNumber())}};
    for (int i = _random.Range(0, 12); i > 0; --i)
        battle.Events.push_back({.Code = static_cast<BattleEventsCode>(_random.Range(0, 30)),
                                 .Seconds = i,
                                 .Value = static_cast<int>(DrawNumber())});
    const Json plain = WriteRecord(battle);
    Json status = plain;
    for (const auto& [name, value] : plain.Members())
        if (_random.Chance(0.1f)) status.Set(name, DrawAnything());
    return status;
}

int64_t Rogue::DrawNumber() {
    constexpr int64_t Odd[] = {-1, std::numeric_limits<int>::max(), std::numeric_limits<int>::min(),
                               std::numeric_limits<int64_t>::max(), 1'000'000'000};
    if (_random.Chance(0.15f)) return Odd[_random.Range(0, static_cast<int>(std::size(Odd)))];
    return _random.Range(0, _random.Chance(0.7f) ? 12 : 400);
}

Text Rogue::DrawText() {
    static const Text Odd[] = {nullptr, "",          "../ana",   "-1",
                               "7",     "{\"a\":1}", "\xff\xfe", std::string(100'000, 'W')};
    if (_random.Chance(0.15f)) return Odd[_random.Range(0, static_cast<int>(std::size(Odd)))];
    const auto& texts = _random.Chance(0.7f) ? _names : _texts;
    return texts[static_cast<size_t>(_random.Range(0, static_cast<int>(texts.size())))];
}
