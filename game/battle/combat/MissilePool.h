#pragma once

#include "game/battle/units/UnitManager.h"

/// A missile on its way. There are none yet.
class MissileTrace : public engine::Component {
public:
    /// Only local ones hit anything.
    void SetUp(int fireId, UnitManager* attacker, MissileProperty* missileProperty, float startSpeed,
               const engine::Vector3& rotateSpeed, UnitManager* target, bool isLocal) {}
};

class MissilePool {
public:
    /// None when there is none to be had.
    static MissileTrace* CreatePooled(const engine::Vector3& position, const engine::Quaternion& rotation) {
        return nullptr;
    }
};
