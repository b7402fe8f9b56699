#pragma once

#include <span>

#include "game/battle/pilots/AIActionPara.h"
#include "game/battle/pilots/AIStateMachine.h"
#include "game/battle/pilots/tactics/AIAerobaticCmd.h"
#include "game/battle/units/UnitManager.h"

class AIPlaneAction;

/// A computer's pilot: what he can do, and what he has in mind. Each life of his plane has another one.
class AIEntity : public engine::Shared {
public:
    engine::Ref<AIPlaneAction> aiPlaneAction;
    engine::Ref<engine::SceneObject> AIObj;      // he turns and moves it
    engine::Ref<engine::SceneObject> fighterTF;  // the model that is seen; it only leans over
    AIStateMachine sm{this};

    // What he can do. Turn rates are in degrees a second.
    int intelligent = 0;     // the level of what he does
    bool isRobotAI = false;  // he flies like a player
    bool dynamicAgility = false;
    float searchTime = 3;      // how long he goes for his target
    float canSearchTime = 30;  // the pause between two attacks
    float searchRotateSpeed = 40;
    float otherRotateSpeed = 30;
    float fireProb = 0.7f;
    float doubleFireProb = 0;
    float fireMissileInterval = 10;
    float cannonMoveSpeed = 1999;
    float enterCannonDistance = 1600 * 1600;  // squared
    float lockDistance = 2000;
    float aerobaticReactDelay = 1;
    float enterAerobaticProb = 0.2f;
    float beFiringAwareDistance = 900 * 900;  // squared: he evades missiles that are nearer

    // When he did what, in game time.
    double lastEnterStateTime = 0;
    double lastEnterTime = 0;  // ended his last attack
    double lastFireMissileTime = 0;
    double lastSearchSpecialBackTime = 0;
    double lastAerobaticFinishTime = 0;

    // How he flies now.
    engine::Quaternion lastRunAwayQuaternion;  // the heading of the present manoeuvre
    engine::Vector3 turnVelocity;              // of the plane around the world's axes, degrees a second
    float rotateZVelocity = 0;                 // of the leaning model
    float speedUpVelocity = 0;
    std::span<const AIMoveStateType> ignoreStateList;  // he does not like these at present
    double lastChangeDirectionTime = 0;
    float changeDirectionTime = 30;

    // The missile that is after him, and how he evades it.
    bool isBeFiring = false;
    engine::Ref<engine::SceneObject> beFiringMissileTF;
    bool isBeLocked = false;  // he has noticed
    double aerobaticAwareTime = 0;
    bool isInAerobatic = false;
    AIAerobaticType currentSpecialBehaviour = AIAerobaticType::none;
    engine::Vector3 specialRotated;
    engine::Vector3 specialRotateVelocity;
    engine::Vector3 autoAdjustVelocity;
    engine::Quaternion balanceRotateQua;
    double verticalRotateStartTime = 0;
    float horizSpeed = 200;

    explicit AIEntity(engine::SceneObject* object) : AIObj(object) {}

    engine::SceneObject* targetTransform() const { return _targetTransform; }
    void SettargetTransform(engine::SceneObject* target);
    UnitManager* targetUnitManager() const { return _targetUnitManager; }

    void SetIntelligent(int grade, bool isRobot);
    void setAgility(float rotateSpeed);

private:
    void setIntelligentOrdinary(const AIActionPara& para);

    engine::Ref<engine::SceneObject> _targetTransform;
    engine::Ref<UnitManager> _targetUnitManager;
};

#include "game/battle/pilots/AIControl.h"  // they need each other
