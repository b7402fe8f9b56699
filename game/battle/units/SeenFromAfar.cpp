#include "game/battle/units/SeenFromAfar.h"

#include <algorithm>
#include <cmath>

#include "game/battle/flight/CameraManager.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"

using namespace engine;

namespace {

/// How long a unit looks at least. Its length in the picture still falls with the distance, but slower.
float LengthAt(float distance) {
    constexpr float Length = 13, Near = 80, Slowness = 0.68f, Most = 5;
    return Length * std::min(std::pow(distance / Near, Slowness), Most);
}

/// The longest edge of the box around a model, which may be turned in any way.
float LengthOf(const SceneObject* model) {
    const Matrix4 toModel = model->ToWorld().Inverse();
    Bounds all;
    for (const auto* part : model->GetAllInChildren<MeshRenderer>()) {
        if (!part->mesh) continue;
        const Bounds box = part->mesh->Box().Transformed(toModel * part->Object()->ToWorld());
        all.Include(box.Min());
        all.Include(box.Max());
    }
    const Vector3 half = all.extents * model->Scale();
    return 2 * std::max({half.x, half.y, half.z, 0.5f});
}

}  // namespace

void SeenFromAfar::Start() {
    if (!BattlefieldUnitsMgr::Exist()) return SetEnabled(false);  // planes also fly past the hangar
    _unit = Object()->Need<UnitManager>();
    _line = Object()->Need<OutlineRenderer>();
    if (!model) model = _unit->Keeper->Model;
    _scale = model->LocalScale();
    _length = LengthOf(model);
    const bool isFriend = _unit->Camp == BattlefieldUnitsMgr::Inst()->PlayerCamp();
    _line->SetSharedMaterial(isFriend ? friendLine : enemyLine);
}

void SeenFromAfar::LateUpdate() {
    const bool isAlive = _unit->Action->IsAlive();
    _line->SetEnabled(isAlive);
    const Camera* camera = CameraManager::BattleCamera();
    if (!camera) return;
    const float distance = Vector3::Distance(camera->Object()->Position(), Object()->Position());
    // A wreck is no larger than it is, or its explosion would be lost in it.
    const float growth = isAlive ? std::max(LengthAt(distance) / _length, 1.0f) : 1;
    // From behind, wings are thinner than a pixel, so units also become thicker.
    model->SetLocalScale(_scale * Vector3(growth, std::pow(growth, 1.3f), growth));
}
