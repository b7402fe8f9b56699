#pragma once

#include "engine/scene/SceneObject.h"
#include "game/hangar/hall/Han.h"
#include "game/planes/PlanePendantMgr.h"
#include "game/ui/widgets/StatusManager.h"

/// Adds a hangar without its hall: a stand for planes, and the managers that its pages ask.
inline void AddSmallHangar() {
    engine::SceneObject* hangar = engine::SceneObject::Create("Hangar");
    hangar->Add<StatusManager>();
    auto* han = hangar->Add<Han>();
    han->stand = hangar;
    han->PlanePendantMgr = hangar->Add<PlanePendantMgr>();
}
