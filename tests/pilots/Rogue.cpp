#include "tests/pilots/Rogue.h"

#include <algorithm>

#include "engine/assets/Template.h"
#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/common/DESEncryption.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/assets/ABManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/player/TimeManager.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "localserver/player/Players.h"

using namespace engine;

namespace {

constexpr const char* Names[] = {"rogue", "ana", "ben"};

std::string Folder() { return Files::PersistentFolder() + "/players"; }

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

Rogue::Rogue(uint32_t seed) : _server(Folder()), _random(seed), _values(_random) {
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
        _values.Learn(player.Profile());
    }
    Team& team = players.CreateTeam(players.Open("ana", "phone").Number("id"), 0);
    for (const char* name : {"ben", Names[0]})
        players.Join(team, players.Open(name, "phone").Number("id"), 0);
    players.Save();
    _owned = AmountsIn(players.Open(Names[0], "phone").Profile());
    for (const Text& plane : PlaneEtcInfoMgr::Inst()->GetPlaneList()) _values.Learn(plane);
    for (const WeaponType type : {WeaponType::Missile, WeaponType::Cannon})
        for (const Text& weapon : WeaponPropertyMgr::Inst()->GetWeaponCodeList(type)) _values.Learn(weapon);
}

Text Rogue::Try(int count) {
    const auto requests = OddValues::AllRequests();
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
    const Json::List values = _values.DrawFor(method, Player(Folder(), Names[0]));
    Booty& booty = _booty[method.name];
    for (int times = _random.Chance(0.2f) ? 3 : 1; times > 0; --times) {
        Json::List sent = values;
        sent.push_back(_random.Chance(0.9f) ? Json(Time::UtcMilliseconds() + times) : _values.DrawAnything());
        const Json answer = Send(Json::Object{{"method", method.name}, {"params", std::move(sent)}});
        ++booty.tries;
        const auto isError = [](const Json& reply) { return reply["method"] == "ProcessError"; };
        if (std::ranges::any_of(answer.Items(), isError)) continue;
        ++booty.successes;
        const Json profile = Player(Folder(), Names[0]).Profile();
        _values.Learn(profile);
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
