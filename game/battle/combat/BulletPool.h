#pragma once

#include "game/battle/units/UnitManager.h"

/// A bullet on its way. There are none yet.
class BulletMove : public engine::Component {
public:
    /// Only local ones hit anything.
    void InitBullet(UnitManager* attacker, CannonProperty* cannonProperty, int fireId, bool isLocal) {}
};

class BulletPool {
public:
    /// None when there is none to be had.
    static BulletMove* CreatePooled(const engine::Vector3& position, const engine::Quaternion& rotation) {
        return nullptr;
    }
};
