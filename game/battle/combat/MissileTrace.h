#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "game/battle/combat/LocalTrace.h"
#include "game/battle/combat/MissileChunk.h"
#include "game/battle/combat/MissileModelManager.h"

/// A missile on its way, whoever fired it. In a room each device flies its own copy.
class MissileTrace : public engine::Component {
public:
    engine::Ref<MissileModelManager> ModelManager;
    engine::Ref<engine::BoxCollider> MyCollider;

    // Attacker and fire id name it on all devices.
    engine::Ref<UnitManager> Attacker;
    int AttackerActorNr = 0;
    int FireId = 0;
    engine::Ref<UnitManager> TargetUnitManager;  // none when it flies straight on
    engine::Ref<::MissileProperty> MissileProperty;
    float FlyTime = 0;
    float LiveTime = 0;

    void OnFilled() override;
    void Update() override;
    void OnTriggerEnter(const engine::Contact& other) override;
    void OnTriggerStay(const engine::Contact& other) override;
    void OnTriggerExit(const engine::Contact& other) override;

    /// Fires it from where it is.
    void SetUp(int fireId, UnitManager* attackerUnitManager, ::MissileProperty* missileProperty,
               float startSpeed, const engine::Vector3& rotateSpeed, UnitManager* targetUnitManager);
    /// The end of its flight.
    void Destroy();

    /// It flies straight on from now on. The other devices can be told.
    void SetTaregtNullFromTrace(bool needSendMsg);
    /// Another device tells so.
    void SetTaregtNullFromRemote() { _localTrace.SetTargetNull(false); }

    /// How much it hurts, and how many times the usual that is: 2 for a hit from the front.
    float GetDamage(const engine::Vector3& missileForward, const engine::Vector3& targetForward,
                    float& critMultiplier) const;

private:
    LocalTrace::Launch LaunchOf(float startSpeed, const engine::Vector3& rotateSpeed) const;
    void MeetMissile(const engine::Contact& other);
    void MeetUnit(UnitManager* unit);
    bool IsJudgedHere(int targetActorNr) const;
    void DescribeHit(const UnitManager* unit);

    LocalTrace _localTrace;
    engine::Ref<MissileChunk> _chunk;
    Camp _camp = Camp::Null;
    float _targetInitDiatance = 0;  // 0 without a target
    // Launchers stand on land: it counts only when the missile has once left it.
    int _landsTouched = 0;
    bool _hasLeftLand = false;
    engine::Ref<engine::Collider> _observeMissileCollider;  // of an enemy missile that is not near enough yet
    // Filled again for each message.
    RoomTable _missileTargetNullParameters;
    RoomTable _applyDamageParameters;
};
