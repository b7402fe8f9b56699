/*
 * Gives the flash a new random size and roll in each frame, and hides it when the battle is over.
 */
#include "game/battle/combat/GunFire.h"

#include "engine/maths/Random.h"
#include "game/battle/missions/BattleManager.h"
#include "game/common/TimeEx.h"

using namespace engine;

void GunFire::Update() {
    if (BattleManager::IsGameOver()) return Object()->SetActive(false);
    if (TimeEx::IsPaused()) return;
    Random& chance = Random::Shared();
    // The scale lies between 1 and 3.
    Object()->SetLocalScale(2 * chance.Range(0.5f, 1.5f) * Vector3::One);
    Object()->SetLocalAngles({_euler.x, _euler.y, static_cast<float>(chance.Range(0, 90))});
}
