#pragma once

#include <span>

#include "game/battle/pilots/AIActionPara.h"
#include "game/battle/pilots/AIStateMachine.h"
#include "game/battle/pilots/tactics/AIAerobaticCmd.h"
#include "game/battle/units/UnitManager.h"

class AIPlaneAction;

/// A computer's pilot: what he can do, and what he is doing. Each life of his plane has a new one.
class AIEntity : public engine::Shared {
public:
    engine::Ref<AIPlaneAction> aiPlaneAction;
    engine::Ref<engine::SceneObject> AIObj;      // the plane, which he turns and moves
    engine::Ref<engine::SceneObject> fighterTF;  // the plane's model; it only banks
    AIStateMachine sm{this};

    // The pilot's abilities. Turn rates are in degrees a second.
    int intelligent = 0;     // the level of his manoeuvres
    bool isRobotAI = false;  // whether he flies like a player
    bool dynamicAgility = false;
    float searchTime = 3;      // how many seconds he follows his target
    float canSearchTime = 30;  // seconds between two attacks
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

    // The times of his last actions, in game time.
    double lastEnterStateTime = 0;
    double lastEnterTime = 0;  // when his last attack ended
    double lastFireMissileTime = 0;
    double lastSearchSpecialBackTime = 0;
    double lastAerobaticFinishTime = 0;  // for scripts

    // How he flies at present.
    engine::Quaternion lastRunAwayQuaternion;  // the heading of the present manoeuvre
    // How the plane turns around the world's axes, in degrees a second.
    engine::Vector3 turnVelocity;
    float rotateZVelocity = 0;  // how fast the model banks
    float speedUpVelocity = 0;
    std::span<const AIMoveStateType> ignoreStateList;  // manoeuvres that he avoids at present
    double lastChangeDirectionTime = 0;
    float changeDirectionTime = 30;

    // The missile that is after him, and how he evades it.
    bool isBeFiring = false;
    engine::Ref<engine::SceneObject> beFiringMissileTF;
    bool isBeLocked = false;  // whether he has noticed the missile
    double aerobaticAwareTime = 0;
    bool isInAerobatic = false;
    AIAerobaticType currentSpecialBehaviour = AIAerobaticType::none;
    engine::Vector3 specialRotated;
    engine::Vector3 specialRotateVelocity;
    engine::Vector3 autoAdjustVelocity;
    engine::Quaternion balanceRotateQua;
    double verticalRotateStartTime = 0;
    float horizSpeed = 200;

    explicit AIEntity(engine::SceneObject* object);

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
