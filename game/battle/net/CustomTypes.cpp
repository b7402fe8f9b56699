/*
 * Turns game records into bytes for the room and back. A table links a one-letter code to each
 * record class, with functions that recognise, write and read it. One Pass function per class
 * serves both directions, so the order of fields cannot differ between them. Serialize finds the
 * entry by the object's class, Deserialize by the code that came with the bytes; the code itself
 * is not written here, so the caller must send it along, as from CodeOf.
 */
#include "game/battle/net/CustomTypes.h"

#include <algorithm>
#include <array>

#include "engine/core/Error.h"
#include "game/battle/net/PlayerGameData.h"
#include "game/battle/units/Coord.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"

using namespace engine;

namespace Photon {
namespace {

// The fields of each record, in the order in which they travel.

void Pass(FieldStream& stream, Coord& coord) { stream(coord.position, coord.angle); }

// The order here is the format: moving, adding or dropping a field makes records unreadable for a
// side that has the old order.
void Pass(FieldStream& stream, UnitGameData& unit) {
    stream(unit.ActorNr, unit.Camp, unit.PhotonUnitType, unit.RandomSeed);
}
void Pass(FieldStream& stream, PlayerGameData& player) {
    // The base's fields go first. The cast picks the overload for the base; without it this
    // function would call itself.
    Pass(stream, static_cast<UnitGameData&>(player));
    stream(player.IsAgreeStart, player.IsAllLoaded, player.Level, player.Medal, player.CannonCode,
           player.MissileCode, player.Avatar, player.Plane, player.NickName, player.PlayerTag,
           player.TeamName, player.TeamAvatar, player.UserId);
    stream.Reserve(4);
}

void Pass(FieldStream& stream, UnitProperty& unit) {
    stream(unit.OriginalHP, unit.InterferMTraceAbility, unit.InterferMLockRng, unit.InterferMLockSpd,
           unit.ArmorRecoverPerSec, unit.LowEnergy_EnergyRec, unit.HighEnergy_DmgRdc, unit.LowArmor_DmgRdc,
           unit.HightEnergy_Atk, unit.HighArmor_EnergyRec);
}
void Pass(FieldStream& stream, PlaneProperty& plane) {
    // Planes, guns, bombs and launchers begin with the fields of UnitProperty, so a change there
    // alters all of their formats.
    Pass(stream, static_cast<UnitProperty&>(plane));
    stream(plane.MaxEnergy, plane.MaxSpeed, plane.NormalSpeed, plane.MinSpeed, plane.RotateSpeed,
           plane.Acceleration, plane.EnergyAddPerSec, plane.MotionConsumeReduce, plane.MissileDmgReduce,
           plane.CannonDmgReduce, plane.DodgeMotionSpd, plane.Aero_DmgRdc);
}
void Pass(FieldStream& stream, AAGunProperty& gun) {
    Pass(stream, static_cast<UnitProperty&>(gun));
    stream(gun.MaxInterval, gun.MinInterval);
}
void Pass(FieldStream& stream, BalloonBombProperty& bomb) {
    Pass(stream, static_cast<UnitProperty&>(bomb));
    stream(bomb.Damage);
}
void Pass(FieldStream& stream, AAMissileProperty& launcher) {
    Pass(stream, static_cast<UnitProperty&>(launcher));
    stream.Rest(launcher.ReloadSpd);
}

void Pass(FieldStream& stream, CannonProperty& cannon) {
    // Id and distance are reached through methods, so they pass through locals that the stream can
    // fill. When writing, the locals bring the values out; when reading, they are overwritten and
    // set below.
    int id = cannon.WeaponId();
    float distance = cannon.Distance();
    stream(id, cannon.Damage, distance, cannon.ColliderSize, cannon.Speed, cannon.PierceDamage,
           cannon.PierceDamageProb, cannon.Count, cannon.HotTime, cannon.ColdTime, cannon.SparkInterval);
    // A record that is being written must stay unchanged, so the setters run only after reading.
    if (stream.IsWriting()) return;
    cannon.SetWeaponId(id);
    cannon.SetDistance(distance);
}
void Pass(FieldStream& stream, MissileProperty& missile) {
    int id = missile.WeaponId();
    float lockDistance = missile.LockDistance();
    stream(id, missile.Count, missile.Damage, missile.ColliderSize, missile.Speed, missile.SpeedUp,
           missile.LockTime, lockDistance, missile.LiveTime, missile.MaxRotateAngle, missile.TraceAbility,
           missile.X2DamageProbability, missile.ElecDamage, missile.ElecDamageProb, missile.ParamY,
           missile.TraceAbilityAdd, missile.ReloadTime);
    // As with cannons, only a record that has been read gets its id and lock distance set.
    if (stream.IsWriting()) return;
    missile.SetWeaponId(id);
    missile.SetLockDistance(lockDistance);
}

}  // namespace

// One row of the table. The functions are plain pointers without state, so a row can be a
// constant.
struct CustomTypes::Type {
    char code;
    bool (*holds)(const Boxed& record);
    void (*write)(const Boxed& record, FieldStream& stream);
    Boxed (*read)(FieldStream& stream);

    /// The type of a shared record. Classes that derive from the record have types of their own.
    template <class T>
    static constexpr Type Of(char code) {
        return {code,
                [](const Boxed& record) {
                    const auto object = record.Or(Ref<Shared>());
                    const Shared* plain = object;
                    // Compares the exact class, not the family: a PlaneProperty must not pass for
                    // a UnitProperty, or it would go out under 'B' without its own fields. This
                    // also makes the order of the rows irrelevant. An empty reference matches no
                    // row.
                    return plain && typeid(*plain) == typeid(T);
                },
                [](const Boxed& record, FieldStream& stream) { Pass(stream, *record.As<Ref<T>>()); },
                [](FieldStream& stream) {
                    // Reading starts from a new object, which Pass then fills field by field.
                    const auto record = Make<T>();
                    Pass(stream, *record);
                    return Boxed(record);
                }};
    }
    // A Coord is boxed as a plain value and not as a shared object, so it has its own test and
    // functions.
    static constexpr Type OfCoord(char code) {
        return {code, [](const Boxed& record) { return record.Is<Coord>(); },
                [](const Boxed& record, FieldStream& stream) {
                    // Pass needs a record that it may change, so the boxed value is copied first.
                    auto coord = record.As<Coord>();
                    Pass(stream, coord);
                },
                [](FieldStream& stream) {
                    Coord coord;
                    Pass(stream, coord);
                    return Boxed(coord);
                }};
    }

    static const std::array<Type, 10> All;
};

// The codes must be unique, because Find returns the first match, and both sides must know them. A
// new record class needs a Pass function, a row here and a larger array size.
const std::array<CustomTypes::Type, 10> CustomTypes::Type::All{
    Of<PlayerGameData>('Y'),    Of<UnitGameData>('G'),   OfCoord('D'),           Of<PlaneProperty>('F'),
    Of<MissileProperty>('M'),   Of<CannonProperty>('K'), Of<AAGunProperty>('T'), Of<BalloonBombProperty>('L'),
    Of<AAMissileProperty>('A'), Of<UnitProperty>('B')};

// Null for a code without a row; callers turn that into an error or a plain no.
const CustomTypes::Type* CustomTypes::Find(char code) {
    const auto found = std::ranges::find(Type::All, code, &Type::code);
    return found != Type::All.end() ? &*found : nullptr;
}
const CustomTypes::Type* CustomTypes::Find(const Boxed& record) {
    const auto found = std::ranges::find_if(Type::All, [&](const Type& type) { return type.holds(record); });
    return found != Type::All.end() ? &*found : nullptr;
}

char CustomTypes::CodeOf(const Boxed& record) {
    const Type* type = Find(record);
    // The zero character has no row, so IsCode denies it and it can stand for a record that cannot
    // be sent.
    return type ? type->code : '\0';
}
bool CustomTypes::IsCode(char code) { return Find(code); }

void CustomTypes::Serialize(const Boxed& record, Bytes& target) {
    const Type* type = Find(record);
    // Checked before a stream is opened, so target gets nothing from a record of an unknown class.
    // A CannonProperty, for example, finds the row 'K' and is written by its Pass.
    if (!type) throw Error("records of this class cannot be sent to a room");
    FieldStream stream(target);
    type->write(record, stream);
}

Boxed CustomTypes::Deserialize(char code, ByteView bytes) {
    const Type* type = Find(code);
    if (!type) throw Error("the room has sent a record of an unknown class");
    // The stream takes what it reads off bytes itself, which the test below relies on.
    FieldStream stream(bytes);
    Boxed record = type->read(stream);
    // Bytes left over mean that the sender has another format for this code, so the record is
    // refused rather than used with wrong fields.
    if (!bytes.empty()) throw Error("a record from the room is too long");
    return record;
}

}  // namespace Photon
