#include "localserver/battle/rooms/VirtualPlayers.h"

#include <algorithm>

#include "game/config/ConfigTable.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/weapons/WeaponProperty.h"
#include "localserver/Now.h"
#include "localserver/league/Rivals.h"
#include "localserver/league/Season.h"
#include "localserver/player/Tag.h"

using namespace engine;

namespace {

int Between(int low, int high) { return Random::Shared().Range(low, high + 1); }

struct Pilot {
    int grade = 1;
    float armor = 1;
    float damage = 1;
};

/// A virtual player's pilot. In the first battles of a player there are easier ones.
Pilot PilotFor(const Fighter& player, bool isForTeams, int skill) {
    constexpr int FirstBattles = 3;
    const bool isNew = player.FormerBattles < FirstBattles;
    const char* damage = isNew ? "firstDamage" : isForTeams ? "teamDamage" : "damage";
    Pilot pilot;
    ConfigTable("virtualPlayer").ForEachRow("pilots", [&](const ConfigRow& row) {
        if (row.Number() > player.Data->Level) return;
        pilot = {row.Read<int>(isNew ? "firstGrade" : "grade") + skill, row.Read<float>("armor"),
                 row.Read<float>(damage)};
    });
    return pilot;
}

/// A plane of the same category that a player of this level can have, if possible with the preferred nature.
Text PlaneFor(const Fighter& player, PlaneNature liked) {
    const PlaneEtcInfoMgr& planes = *PlaneEtcInfoMgr::Inst();
    std::vector<Text> possible{player.Plane.Code}, suitable;
    for (const PlaneEtcInfo& plane : planes.GetPlaneEtcInfoList()) {
        const bool isPossible = plane.IsOpen && plane.UnlockType == PlaneUnlockType::level &&
                                plane.UnlockArg <= player.Data->Level &&
                                plane.Category == planes.GetPlaneCategory(player.Plane.Code);
        if (isPossible) possible.push_back(plane.ID);
        if (isPossible && plane.Nature == liked) suitable.push_back(plane.ID);
    }
    const auto& drawn = suitable.empty() ? possible : suitable;
    return drawn[static_cast<size_t>(Between(0, static_cast<int>(drawn.size()) - 1))];
}

}  // namespace

bool VirtualPlayers::Comes() {
    Random& random = Random::Shared();
    if (_nextTime <= 0) _nextTime = random.Range(_patience, 1.8f * _patience);
    if (_waitTime < _nextTime) return false;
    _nextTime = _waitTime + random.Range(0.4f, 2.5f);
    return true;
}

Ref<Fighter> VirtualPlayers::Draw(const Fighter& player, const Lineup& others, int actorNr) {
    struct Somebody {
        int id;
        Text name, avatar;
        int skill;
        PlaneNature likes;
        int medals;
    };
    std::vector<Somebody> people;
    const int range = 20 + player.Data->Medal / 8;
    const DateTime now = Season::ClockAt(Now());
    int id = 0;
    ConfigTable("virtualPlayer").ForEachRow("players", [&](const ConfigRow& row) {
        const Text name = row.Read<Text>("name");
        --id;  // as on the leaderboard
        const bool isHere = std::ranges::any_of(
            others.All(), [&](const Ref<Fighter>& other) { return other->Data->NickName == name; });
        const int medals = Rivals::IsRanked(id) ? Rivals::PlaceAt(now, id).medals
                                                : std::max(player.Data->Medal + Between(-range, range), 0);
        if (!isHere && std::abs(medals - player.Data->Medal) <= range)
            people.push_back({id, name, row.Read<Text>("avatar"), row.Read<int>("skill"),
                              row.Read<PlaneNature>("likes"), medals});
    });
    const Somebody& drawn = people.at(static_cast<size_t>(Between(0, static_cast<int>(people.size()) - 1)));

    auto fighter = Make<Fighter>();
    fighter->Id = drawn.id;
    fighter->MissionId = player.MissionId;
    const Pilot pilot = PilotFor(player, others.IsForTeams(), drawn.skill);
    fighter->Grade = std::max(pilot.grade, 1);
    fighter->Plane = player.Plane;
    fighter->Plane.ArmorFactor = pilot.armor;
    fighter->Plane.DamageFactor = pilot.damage;
    fighter->Plane.Code = PlaneFor(player, drawn.likes);
    fighter->Plane.Equipment.clear();
    fighter->Plane.Strengthened.clear();
    fighter->Plane.Boosts = {};
    fighter->Plane.Ammunition.reset();

    PlayerGameData& data = *fighter->Data;
    const PlayerGameData& like = *player.Data;
    data.ActorNr = actorNr;
    data.UserId = "R_" + std::to_string(actorNr);
    data.NickName = drawn.name;
    data.PlayerTag = TagOf(drawn.id);
    data.Level = std::max(like.Level + Between(-2, 2), 1);
    data.Medal = drawn.medals;
    data.Plane = fighter->Plane.Code;
    data.Avatar = drawn.avatar;
    data.CannonCode = WeaponProperty::CodeToId(fighter->Plane.Cannon);
    data.MissileCode = WeaponProperty::CodeToId(fighter->Plane.Missile);
    return fighter;
}
