/*
 * Switches an object found by its path on or off; a path that finds nothing is logged and changes
 * nothing.
 */
#include "game/common/EngineUtils.h"

#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"

using namespace engine;

void EngineUtils::SetGameOjectActive(std::string_view hierarchyPath, bool value, const SceneObject* parent) {
    SceneObject* found = parent ? parent->Find(hierarchyPath) : Scenes::FindObject(hierarchyPath);
    if (!found) return Log::Error("没有找到 => " + std::string(hierarchyPath));
    found->SetActive(value);
}
