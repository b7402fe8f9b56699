/*
 * Translates hits between the Hit struct and a RoomTable. ForEachField pairs each key with its
 * field, and passing it a Reader or a Writer decides the direction, so a new field needs one entry
 * there to travel both ways. Absent optional fields are left out of the table.
 */
#include "game/battle/net/Hit.h"

#include "engine/scene/Time.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/UnitManager.h"
#include "game/common/Extensions.h"

using namespace engine;

namespace {

/// Meets all that a table says of a hit. This one list reads it and writes it.
void ForEachField(auto& hit, const auto& meet) {
    meet(CloudMsgKey::actorNr, hit.ActorNr);
    meet(CloudMsgKey::damageSource, hit.DamageSource);
    meet(CloudMsgKey::damage, hit.Damage);
    meet(CloudMsgKey::attackerActorNr, hit.AttackerActorNr);
    meet(CloudMsgKey::clientTime, hit.ClientTime);
    meet(CloudMsgKey::position, hit.Position);
    meet(CloudMsgKey::rotation, hit.Rotation);
    meet(CloudMsgKey::weaponName, hit.WeaponName);
    meet(CloudMsgKey::fireId, hit.FireId);
    meet(CloudMsgKey::colliderSize, hit.ColliderSize);
    meet(CloudMsgKey::cannonSparkInterval, hit.CannonSparkInterval);
    meet(CloudMsgKey::cannonHotTime, hit.CannonHotTime);
    meet(CloudMsgKey::cannonColdTime, hit.CannonColdTime);
    meet(CloudMsgKey::x2Damage, hit.X2Damage);
    meet(CloudMsgKey::targetInitDistance, hit.TargetInitDistance);
    meet(CloudMsgKey::missileForward, hit.MissileForward);
    meet(CloudMsgKey::targetForward, hit.TargetForward);
    meet(CloudMsgKey::grade, hit.Grade);
    meet(CloudMsgKey::dieCount, hit.DieCount);
    meet(CloudMsgKey::uniqueIndex, hit.UniqueIndex);
    meet(CloudMsgKey::needResponse, hit.NeedResponse);
    meet(CloudMsgKey::deadly, hit.Deadly);
    meet(CloudMsgKey::killCount, hit.KillCount);
}

struct Reader {
    const RoomTable& table;

    template <class T>
    void operator()(uint8_t key, T& value) const {
        // The field's present value is the fallback, so a missing key leaves the struct's default.
        value = Extensions::TryGet(table, key, value);
    }
    template <class T>
    void operator()(uint8_t key, std::optional<T>& value) const {
        // A missing key and an empty box both leave the field absent, which differs from a value
        // of 0.
        const auto found = table.find(key);
        if (found != table.end() && !found->second.IsNone()) value = Extensions::Get<T>(table, key);
    }
};

struct Writer {
    RoomTable& table;

    template <class T>
    void operator()(uint8_t key, const T& value) const {
        // The lookup creates an empty box for a new key. A box that already holds a T is
        // overwritten in place.
        Boxed& box = table[key];
        if (box.Is<T>())
            *static_cast<T*>(box.Data()) = value;  // needs no new memory, not even for a text
        else
            box = value;
    }
    template <class T>
    void operator()(uint8_t key, const std::optional<T>& value) const {
        // An absent value writes nothing, so an entry already in the table stays, even one from an
        // earlier hit.
        if (value) (*this)(key, *value);
    }
};

}  // namespace

Hit Hit::On(const UnitManager& unit) {
    // The unit must have a keeper with a model, since the position and angles are taken from it
    // without a check.
    const SceneObject* model = unit.Keeper->Model;
    Hit hit;
    hit.ActorNr = unit.ActorNr;
    hit.ClientTime = static_cast<float>(Time::SinceStart());
    hit.Position = model->Position();
    hit.Rotation = model->Angles();
    return hit;
}

Hit Hit::Read(const RoomTable& table) {
    Hit hit;
    // This read without a fallback makes the unit's number mandatory. The Reader alone would leave
    // it at 0 if the key were missing.
    hit.ActorNr = Extensions::Get<int>(table, CloudMsgKey::actorNr);
    ForEachField(hit, Reader{table});
    return hit;
}

const RoomTable& Hit::WriteTo(RoomTable& table) const {
    ForEachField(*this, Writer{table});
    return table;
}

RoomTable Hit::Table() const {
    RoomTable table;
    WriteTo(table);
    return table;
}
