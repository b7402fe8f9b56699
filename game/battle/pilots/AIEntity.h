#pragma once

#include "game/battle/pilots/AIActionPara.h"
#include "game/battle/pilots/AIStateMachine.h"
#include "game/battle/units/UnitManager.h"

class AIPlaneAction;

/// A computer's pilot: what he can do, and what he has in mind. Each life of his plane has another one.
class AIEntity : public engine::Shared {
public:
    engine::Ref<AIPlaneAction> aiPlaneAction;
    engine::Ref<engine::SceneObject> AIObj;      // he turns and moves it
    engine::Ref<engine::SceneObject> fighterTF;  // the model that is seen
    AIStateMachine sm{this};

    int intelligent = 0;     // the level of what he does
    bool isRobotAI = false;  // he flies like a player
    bool dynamicAgility = false;
    float searchTime = 3;
    float canSearchTime = 30;
    float searchRotateSpeed = 40;
    float otherRotateSpeed = 30;
    float fireProb = 0.7f;
    float doubleFireProb = 0;
    float fireMissileInterval = 10;
    float cannonMoveSpeed = 1999;
    float aerobaticReactDelay = 1;
    float enterAerobaticProb = 0.2f;
    float lockDistance = 2000;
    float sqrLockDistance = 4000000;
    bool isBeFiring = false;  // a missile is after him

    explicit AIEntity(engine::SceneObject* object) : AIObj(object) {}

    engine::SceneObject* targetTransform() const { return _targetTransform; }
    void SettargetTransform(engine::SceneObject* target);
    UnitManager* targetUnitManager() const { return _targetUnitManager; }

    void SetIntelligent(int grade, bool isRobot);
    void setAgility(float rotateSpeed);
    void SetLockDistance(float distance);

private:
    void setIntelligentOrdinary(const AIActionPara& para);

    engine::Ref<engine::SceneObject> _targetTransform;
    engine::Ref<UnitManager> _targetUnitManager;
};

#include "game/battle/pilots/AIControl.h"  // they need each other
