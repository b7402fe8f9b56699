/*
 * Ends a plane's smoke: it stops following, its particle systems stop, and after the longest start
 * lifetime among them it returns to its pool.
 */
#include "game/battle/combat/PlaneSmokePool.h"

#include "engine/render/ParticleSystem.h"

using namespace engine;

void PlaneSmokeControl::End() {
    Target = nullptr;
    float time = 0;
    for (auto* smoke : Object()->GetAllInChildren<ParticleSystem>()) {
        smoke->Stop();
        time = std::max(time, smoke->startLifetime);
    }
    CallLater({this, &PlaneSmokeControl::Return}, time);
}

void PlaneSmokeControl::Return() { PlaneSmokePool::DestroyPooled(this); }
