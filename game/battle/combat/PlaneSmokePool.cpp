#include "game/battle/combat/PlaneSmokePool.h"

#include "game/boot/assets/Loader.h"

using namespace engine;

void PlaneSmokePool::Construct() {
    Object()->SetName("PlaneSmokePool");
    const auto pattern = Loader::ComponentLoader<PlaneSmokeControl>("gameetc", "PlaneSmoke");
    _pool = std::make_unique<Pool::ObjectPool<PlaneSmokeControl>>(pattern, Object());
}

PlaneSmokeControl* PlaneSmokePool::CreatePooled(const Vector3& position, const Quaternion& rotation) {
    PlaneSmokePool* pool = Inst();
    return pool ? pool->_pool->Instantiate(position, rotation, Vector3::One) : nullptr;
}

void PlaneSmokePool::DestroyPooled(PlaneSmokeControl* smoke) {
    if (Exist())
        Inst()->_pool->Recycle(smoke);
    else
        smoke->Object()->Destroy();
}
