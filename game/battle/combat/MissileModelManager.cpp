/*
 * Switches on the children with the given name and switches off the rest, so an unknown name
 * leaves no model showing.
 */
#include "game/battle/combat/MissileModelManager.h"

void MissileModelManager::SetMissileModel(const engine::Text& missileName) {
    for (const auto& model : Object()->Children()) model->SetActive(model->Name() == missileName);
}
