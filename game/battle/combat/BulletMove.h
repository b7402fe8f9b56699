#pragma once

#include "engine/physics/Collider.h"
#include "game/battle/units/UnitManager.h"
#include "game/battle/units/WeaponProperties.h"

/// A bullet on its way. It flies straight on until it hits a unit, or has flown as far as its cannon shoots.
class BulletMove : public engine::Component {
public:
    engine::Ref<engine::BoxCollider> MyCollider;

    /// Fires this bullet, which has just left the pool. Only bullets of this device's units hit anything:
    /// other devices tell what theirs have hit.
    void InitBullet(UnitManager* attacker, CannonProperty* cannonProperty, int fireId, bool isLocal);

    void Update() override;
    void OnTriggerEnter(const engine::Contact& other) override;

private:
    void Strike(const engine::Contact& other);
    void ApplyDamage(const UnitManager* targetUnitManager);
    float GetDamage() const;
    void Destroy();

    float _flyTime = 0;  // seconds that are left
    engine::Ref<CannonProperty> _cannonProperty;
    int _fireId = 0;
    engine::Ref<UnitManager> _attacker;
    RoomTable _applyDamageParameters;  // kept, so that no hit needs a new table
};
