/*
 * Keeps the server's account of one unit: its armour, lives, kills and recent behaviour. Enter
 * starts a life, Hurt and Die end it, and Update moves the clocks for manoeuvres, rest and repair.
 * Changes to armour, lives or kills set a mark through Touch, and TakeChange collects it so that
 * State can be sent to the devices. Introduction adds the equipment for devices that do not know
 * the unit yet.
 */
#include "localserver/battle/rooms/BattleUnit.h"

#include <algorithm>

#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/UnitSetUp.h"
#include "game/common/Extensions.h"

using namespace engine;

namespace {

Ref<Photon::UnitGameData> GameDataOf(const UnitPos& unit, PhotonUnitType type) {
    auto data = Make<Photon::UnitGameData>();
    data->ActorNr = unit.actorNr;
    data->Camp = unit.camp;
    data->PhotonUnitType = type;
    // The seed reaches the devices with the unit's introduction, so they all get the same one.
    data->RandomSeed = Random::Shared().Range(1, std::numeric_limits<int>::max());
    return data;
}

RoomTable EquipmentOf(const UnitPos& unit) {
    RoomTable equipment{{CloudMsgKey::grade, unit.grade}, {CloudMsgKey::unitCode, unit.unitCode}};
    // The constructor reads the unit property out of this table, so it has to be added here.
    AddProperties(equipment, unit);
    return equipment;
}

}  // namespace

// Members are initialised in the order of the header: Weapons reads the table before it is moved
// into _equipment, and _property reads it from there afterwards. Changing the order of the members
// would break this.
BattleUnit::BattleUnit(Ref<Photon::UnitGameData> gameData, RoomTable equipment, int lives)
    : GameData(std::move(gameData)),
      LifeCount(lives),
      TotalLifeCount(lives),
      Weapons(equipment),
      _equipment(std::move(equipment)),
      _property(Extensions::Get<Ref<UnitProperty>>(_equipment, CloudMsgKey::unitProperty)) {}

BattleUnit::BattleUnit(const UnitPos& unit, PhotonUnitType type)
    : BattleUnit(GameDataOf(unit, type), EquipmentOf(unit), unit.lifeCount) {
    // A computer's unit is alive at once, while one made with the other constructor has no armour
    // until Enter is called.
    Enter({unit.position, unit.angle});
}

int BattleUnit::Grade() const { return Extensions::TryGet(_equipment, CloudMsgKey::grade, 0); }

void BattleUnit::Enter(const ::Coord& coord) {
    // A life is taken on return, not at death: with 3 lives the count is still 3 after the first
    // loss and becomes 2 here. That is why IsOut asks for a dead unit with at most 1 life.
    if (DieCount > 0) --LifeCount;
    Coord = coord;
    LastSeen = coord.position;
    // Whoever hit the unit in its last life no longer counts as its pursuer.
    PursuerNr = 0;
    _isFast = false;
    _manoeuvreTime = _restTime = 0;
    SetHP(_property->OriginalHP);
}

void BattleUnit::SetHP(float hp) {
    // Armour never goes below 0: 10 less a damage of 25 gives 0. Falling to 0 does not count a
    // loss, which only Die does.
    HP = std::max(hp, 0.0f);
    Touch();
}

void BattleUnit::Die() {
    SetHP(0);
    // Every call counts, so Die must run once per loss.
    ++DieCount;
    DeadTime = 0;
    Weapons.EndBurst(0);
}

void BattleUnit::GiveUp() {
    if (IsAlive()) Die();
    // A dead unit with 1 life is out, so 3 remaining lives become 1. The mark is set again because
    // a unit that was already dead does not pass through Die.
    LifeCount = std::min(LifeCount, 1);
    Touch();
}

void BattleUnit::CountKill() {
    ++KillCount;
    Touch();
}

void BattleUnit::Update(float seconds) {
    Weapons.Update(seconds);
    _manoeuvreTime = std::max(_manoeuvreTime - seconds, 0.0f);
    // Rest begins only after the manoeuvre's 2.5 seconds, and any fast flight starts it anew, so a
    // unit counts as rested a little over 7.5 seconds after it began a manoeuvre.
    _restTime = _isFast || _manoeuvreTime > 0 ? 0 : _restTime + seconds;
    PursuedTime += seconds;
    DeadTime += seconds;
    const float whole = _property->OriginalHP;
    // Repair stops at the full value: 95 with 10 per second gives 100 after one second, not 105.
    // Units at full armour are left out, since SetHP would mark them as changed on every update.
    if (IsAlive() && HP < whole && _property->ArmorRecoverPerSec > 0)
        SetHP(std::min(HP + _property->ArmorRecoverPerSec * seconds, whole));
}

bool BattleUnit::IsRested() const {
    constexpr float Recovered = 5;
    return _restTime > Recovered;
}

float BattleUnit::Reduce(float damage, DamageSource source) const {
    const auto* plane = dynamic_cast<const PlaneProperty*>(_property.Get());
    // Only planes have equipment and manoeuvres that lessen damage; other units take it in full.
    if (!plane) return damage;
    return plane->Reduce(damage, source,
                         {.IsAerobatic = _manoeuvreTime > 0,
                          .HasMuchEnergy = IsRested(),
                          .HasLittleArmor = HP < PlaneProperty::Little * _property->OriginalHP});
}

RoomTable BattleUnit::Introduction() const {
    RoomTable table = _equipment;
    // Current values replace equal keys of the equipment, so a late device gets the present state.
    for (const auto& [key, value] : State()) table[key] = value;
    table[CloudMsgKey::gameData] = GameData;
    table[CloudMsgKey::cannonFireId] = Weapons.LastCannonFireId();
    table[CloudMsgKey::missileFireId] = Weapons.LastMissileFireId();
    return table;
}

RoomTable BattleUnit::State() const {
    return {{CloudMsgKey::actorNr, ActorNr()},
            {CloudMsgKey::sequence, _sequence},
            {CloudMsgKey::hp, HP},
            {CloudMsgKey::killCount, KillCount},
            {CloudMsgKey::dieCount, DieCount},
            {CloudMsgKey::lifeCount, LifeCount},
            {CloudMsgKey::totalLifeCount, TotalLifeCount},
            {CloudMsgKey::coord, Coord},
            {CloudMsgKey::score, Score}};
}

bool BattleUnit::TakeChange() {
    if (!std::exchange(_isChanged, false)) return false;
    // The number rises with each change taken, so TakeChange must run before State for the devices
    // to get the new one. The first change carries 2.
    ++_sequence;
    return true;
}
