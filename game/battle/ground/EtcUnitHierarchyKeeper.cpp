/*
 * Shows how ground units are born and destroyed. All of them explode at the model's place; some
 * then burn in another material before they go, while balloons go at once.
 */
#include "game/battle/ground/EtcUnitHierarchyKeeper.h"

#include "engine/maths/Random.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/combat/ExplosionManager.h"

using namespace engine;

void EtcUnitHierarchyKeeper::Die() { ExplosionManager::GroundUnitExplosion(Model->Position()); }

void DelayDestroyUnitHierarchyKeeper::ValidateNodes() {
    EtcUnitHierarchyKeeper::ValidateNodes();
    // Lists that are filled already stay as they are. Otherwise both grow together, because Born
    // pairs them by index.
    if (!Renderers.empty()) return;
    for (MeshRenderer* renderer : Object()->GetAllInChildren<MeshRenderer>(true)) {
        Renderers.emplace_back(renderer);
        Materials.emplace_back(renderer->SharedMaterial());
    }
}

void DelayDestroyUnitHierarchyKeeper::Born(bool revive) {
    // A unit revived within the three burning seconds would otherwise still be removed by the call
    // that Die left waiting.
    CancelCalls();
    for (size_t i = 0; i < Renderers.size(); ++i) Renderers[i]->SetSharedMaterial(Materials[i]);
}

void DelayDestroyUnitHierarchyKeeper::Die() {
    constexpr float BurningTime = 3;
    EtcUnitHierarchyKeeper::Die();
    for (const auto& renderer : Renderers) renderer->SetSharedMaterial(DieMaterial);
    CallLater({this, &DelayDestroyUnitHierarchyKeeper::DestroyOrHideObject}, BurningTime);
    UnitsAudioHelper::PlayClip(Sound(), Model->Position());
}

void BalloonBombHierarchyKeeper::OnCreated() {
    if (Materials.empty()) return;
    // Drawn once, so that all parts of a balloon share one colour.
    Material* color = Materials[Random::Shared().Range(0, static_cast<int>(Materials.size()))];
    for (const auto& renderer : Renderers) renderer->SetSharedMaterial(color);
}

void BalloonBombHierarchyKeeper::Die() {
    EtcUnitHierarchyKeeper::Die();
    UnitsAudioHelper::PlayClip("BalloonBomb_exp", Model->Position());
    DestroyOrHideObject();
}
