/*
 * Sets off an explosion at a random place within the radius, by default after 1.5 seconds and then
 * every 3. Each gets its own Burn, which removes it after its lifetime.
 */
#include "game/battle/scenery/Fireworks.h"

#include "engine/maths/Random.h"
#include "engine/scene/Instantiate.h"

using namespace engine;

void Fireworks::Start() { CallLater({this, &Fireworks::Explode}, pause / 2, pause); }

void Fireworks::Explode() {
    const Vector3 place = Object()->Position() + Random::Shared().InSphere() * radius;
    StartRoutine(Burn(Instantiate(explosion->root, place, Quaternion::Identity)));
}

Routine Fireworks::Burn(Ref<SceneObject> fire) {
    co_await Seconds(lifetime);
    // The explosion may be gone already after the wait.
    if (fire) fire->Destroy();
}
