#include "game/battle/combat/ExplosionManager.h"

#include "engine/render/ParticleSystem.h"
#include "engine/scene/Instantiate.h"
#include "game/boot/assets/Loader.h"

using namespace engine;

void ExplosionManager::Show(const Vector3& position) {
    SceneObject* shown = Instantiate(Loader::GameEctTemplateLoader("Explosion")->root, position, {});
    shown->Need<ParticleSystem>()->CallLater({shown, &SceneObject::Destroy}, 3);
}
