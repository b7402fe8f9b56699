/*
 * Finds, turns and names scene objects by walking their children and parents.
 */
#include "game/common/TransformHelper.h"

using namespace engine;

SceneObject* TransformHelper::FindChild(const SceneObject* parentTF, std::string_view childName) {
    // At each level all direct children are compared before any is entered. Below that the search
    // goes branch by branch, so a deep match in an early branch wins over a shallower one in a
    // later branch.
    for (const auto& child : parentTF->Children())
        if (child->Name() == childName) return child;
    for (const auto& child : parentTF->Children())
        if (SceneObject* found = FindChild(child, childName)) return found;
    return nullptr;
}

void TransformHelper::LookAtTarget(SceneObject* transform, const Vector3& targetDir, float rotationSpeed) {
    if (!transform || targetDir == Vector3::Zero) return;
    transform->SetRotation(
        Quaternion::Slerp(transform->Rotation(), Quaternion::LookRotation(targetDir), rotationSpeed));
}

Text TransformHelper::GetHierarchy(const SceneObject* trans) {
    if (!trans) return "";
    return trans->Parent() ? GetHierarchy(trans->Parent()) + "/" + trans->Name() : trans->Name();
}
