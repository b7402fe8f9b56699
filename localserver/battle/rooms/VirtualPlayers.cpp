#include "localserver/battle/rooms/VirtualPlayers.h"

#include <algorithm>

#include "game/config/PlaneEtcInfoMgr.h"
#include "game/weapons/WeaponProperty.h"
#include "localserver/Now.h"
#include "localserver/league/Rivals.h"
#include "localserver/league/Season.h"
#include "localserver/league/VirtualPlayerTable.h"
#include "localserver/player/Tag.h"

using namespace engine;

namespace {

int Between(int low, int high) { return Random::Shared().Range(low, high + 1); }

template <class T>
const T& OneOf(const std::vector<T>& all) {
    return all.at(static_cast<size_t>(Between(0, static_cast<int>(all.size()) - 1)));
}

/// A virtual player as others know him, also from the leaderboard.
struct Somebody : VirtualPlayerTable::Person {
    int id;
    int medals;
};

/// Those who have about as many medals as the player, and are not in the battle yet.
std::vector<Somebody> PeopleFor(const Fighter& player, const Lineup& others) {
    std::vector<Somebody> people;
    const int range = 20 + player.Data->Medal / 8;
    const DateTime now = Season::ClockAt(Now());
    int id = 0;
    for (const VirtualPlayerTable::Person& person : VirtualPlayerTable::Inst()->People()) {
        --id;  // as on the leaderboard
        const bool isHere = std::ranges::any_of(
            others.All(), [&](const Ref<Fighter>& other) { return other->Data->NickName == person.name; });
        const int medals = Rivals::IsRanked(id) ? Rivals::PlaceAt(now, id).medals
                                                : std::max(player.Data->Medal + Between(-range, range), 0);
        if (!isHere && std::abs(medals - player.Data->Medal) <= range) people.push_back({person, id, medals});
    }
    return people;
}

struct Pilot {
    int grade;
    float armor;
    float damage;
};

/// A virtual player's pilot. In the first battles of a player there are easier ones. In teams several shoot
/// at the same plane, so there none hits harder than his weapons would, and all have more armour.
Pilot PilotFor(const Fighter& player, bool isForTeams, int skill) {
    constexpr int FirstBattles = 3;
    constexpr float MostTeamDamage = 0.9f;
    const bool isNew = player.FormerBattles < FirstBattles;
    const auto pilot = VirtualPlayerTable::Inst()->PilotFor(player.Data->Level);
    const int grade = (isNew ? pilot.firstGrade : pilot.grade) + skill;
    const float damage = isNew ? pilot.firstDamage : pilot.damage;
    if (isForTeams) return {grade, pilot.teamArmor, std::min(damage, MostTeamDamage)};
    return {grade, pilot.armor, damage};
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
    return OneOf(suitable.empty() ? possible : suitable);
}

/// A plane like the player's, but without what he has bought for it.
BattlePlane EquipFor(const Fighter& player, const Pilot& pilot, PlaneNature liked) {
    BattlePlane plane = player.Plane;
    plane.ArmorFactor = pilot.armor;
    plane.DamageFactor = pilot.damage;
    plane.Code = PlaneFor(player, liked);
    plane.Equipment.clear();
    plane.Strengthened.clear();
    plane.Boosts = {};
    plane.Ammunition.reset();
    return plane;
}

/// Writes what others see of him.
void Introduce(const Fighter& fighter, const Somebody& person, int level) {
    PlayerGameData& data = *fighter.Data;
    data.NickName = person.name;
    data.PlayerTag = TagOf(person.id);
    data.Level = level;
    data.Medal = person.medals;
    data.Avatar = person.avatar;
    data.Plane = fighter.Plane.Code;
    data.CannonCode = WeaponProperty::CodeToId(fighter.Plane.Cannon);
    data.MissileCode = WeaponProperty::CodeToId(fighter.Plane.Missile);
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
    const Somebody person = OneOf(PeopleFor(player, others));
    const Pilot pilot = PilotFor(player, others.IsForTeams(), person.skill);

    auto fighter = Make<Fighter>();
    fighter->Id = person.id;
    fighter->Grade = std::max(pilot.grade, 1);
    fighter->MissionId = player.MissionId;
    fighter->Plane = EquipFor(player, pilot, person.likes);
    fighter->Data->ActorNr = actorNr;
    fighter->Data->UserId = "R_" + std::to_string(actorNr);
    Introduce(*fighter, person, std::max(player.Data->Level + Between(-2, 2), 1));
    return fighter;
}
