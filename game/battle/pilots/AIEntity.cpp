/*
 * Fills in what a pilot can do and keeps his target. SetIntelligent joins two tables of the same
 * grade: habits and chances come from AIActionPara, missile interval and cannon speed from
 * AIPlaneAttr. Turn rates don't come from there, but through setAgility.
 */
#include "game/battle/pilots/AIEntity.h"

#include "engine/maths/Random.h"
#include "game/battle/pilots/AIActionParaMgr.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/pilots/AIPlaneAttrMgr.h"

using namespace engine;

AIEntity::AIEntity(SceneObject* object) : AIObj(object) {}

void AIEntity::SettargetTransform(SceneObject* target) {
    if (_targetTransform == target) return;
    _targetTransform = target;
    if (target) _targetUnitManager = target->Get<UnitManager>();
}

void AIEntity::SetIntelligent(int grade, bool isRobot) {
    const AIActionPara& para = AIActionParaMgr::Inst()->GetAIActionPara(grade);
    const AIPlaneAttr& plane = AIPlaneAttrMgr::Inst()->GetAttr(grade);
    setIntelligentOrdinary(para);
    // The table holds a rate, the pilot needs a time: 0.25 becomes an interval of 4.
    fireMissileInterval = 1 / plane.GetAttrValueOrDefault(PlaneAttrType::MReloadSpd);
    cannonMoveSpeed = plane.GetAttrValueOrDefault(PlaneAttrType::CSpd);
    isRobotAI = isRobot;
    dynamicAgility = para.dynamicAgility;
}

void AIEntity::setIntelligentOrdinary(const AIActionPara& para) {
    intelligent = para.actionLev;
    searchTime = para.searchDuration;
    // Drawn once per call, so pilots of one grade can differ while each keeps his own interval.
    // Three entries give index 0, 1 or 2.
    canSearchTime =
        para.searchInterval[Random::Shared().Range(0, static_cast<int>(para.searchInterval.size()))];
    fireProb = para.fireProb;
    aerobaticReactDelay = para.reactDelay;
    enterAerobaticProb = para.enterSpecialProb;
    doubleFireProb = para.doubleMissileProb;
}

void AIEntity::setAgility(float rotateSpeed) {
    searchRotateSpeed = rotateSpeed;
    // Outside the search for a target he turns 10 degrees a second slower: 40 gives 30, like the
    // defaults.
    otherRotateSpeed = rotateSpeed - 10;
}
