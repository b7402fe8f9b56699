#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "game/battle/combat/LocalTrace.h"
#include "game/battle/combat/MissileChunk.h"
#include "game/battle/combat/MissileModelManager.h"
#include "game/common/GameEvent.h"

class MissileProperty;
class MissileTrace;
struct Hit;

namespace MessengerName {
inline constexpr GameEvent<MissileTrace*> MSG_MissileFired{"MissileFired"};
/// A missile's flight is over, however it has ended.
inline constexpr GameEvent<MissileTrace*> MSG_MissileGone{"MissileGone"};
}  // namespace MessengerName

/// A missile on its way, whoever fired it. In a room each device flies its own copy.
class MissileTrace : public engine::Component {
public:
    engine::Ref<MissileModelManager> ModelManager;
    engine::Ref<engine::BoxCollider> MyCollider;

    // The attacker and the fire id identify a missile on all devices.
    engine::Ref<UnitManager> Attacker;
    int AttackerActorNr = 0;
    int FireId = 0;
    engine::Ref<UnitManager> TargetUnitManager;  // none when the missile flies straight on
    engine::Ref<::MissileProperty> MissileProperty;
    float FlyTime = 0;
    float LiveTime = 0;

    void OnFilled() override;
    void Update() override;
    void OnTriggerEnter(const engine::Contact& other) override;
    void OnTriggerStay(const engine::Contact& other) override;
    void OnTriggerExit(const engine::Contact& other) override;

    /// Fires the missile from where it is.
    void SetUp(int fireId, UnitManager* attackerUnitManager, ::MissileProperty* missileProperty,
               float startSpeed, const engine::Vector3& rotateSpeed, UnitManager* targetUnitManager);
    /// Ends the missile's flight.
    void Destroy();
    /// Another device has seen the missile hit, while it is still on its way here.
    void ExplodeOn(const UnitManager& unit);

    /// The missile loses its target and flies straight on. The other devices are told if they need to know.
    void SetTaregtNullFromTrace(bool needSendMsg);
    /// Another device tells that the missile has lost its target.
    void SetTaregtNullFromRemote();

    /// The damage of a hit, and how many times the usual damage that is: 2 for a hit from the front.
    float GetDamage(const engine::Vector3& missileForward, const engine::Vector3& targetForward,
                    float& critMultiplier) const;

private:
    LocalTrace::Launch LaunchOf(float startSpeed, const engine::Vector3& rotateSpeed) const;
    void MeetMissile(const engine::Contact& other);
    void MeetUnit(UnitManager* unit);
    bool IsJudgedHere(int targetActorNr) const;
    Hit DescribeHit(const UnitManager& unit) const;

    LocalTrace _localTrace;
    engine::Ref<MissileChunk> _chunk;
    Camp _camp = Camp::Null;
    float _targetInitDiatance = 0;  // 0 without a target
    // Launchers stand on land: touching land ends the flight only when the missile has once left it.
    int _landsTouched = 0;
    bool _hasLeftLand = false;
    engine::Ref<engine::Collider> _observeMissileCollider;  // an enemy missile that is not near enough yet
    // Kept, so that no message needs a new table.
    RoomTable _missileTargetNullParameters;
    RoomTable _applyDamageParameters;
};
