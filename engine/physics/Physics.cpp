#include "engine/physics/Physics.h"

#include <btBulletCollisionCommon.h>

#include <algorithm>
#include <vector>

#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

/// Two colliders that touch, the older object's first.
struct Touch {
    Collider* a;
    Collider* b;

    auto operator<=>(const Touch&) const = default;
};

struct World {
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btCollisionWorld bullet{&dispatcher, &broadphase, &configuration};
    std::vector<Collider*> colliders;
    std::vector<Touch> touches;
    std::vector<Touch> found;

    World() { bullet.setForceUpdateAllAabbs(false); }
};

World& TheWorld() {
    static World world;
    return world;
}

btVector3 ToBullet(const Vector3& v) { return {v.x, v.y, v.z}; }
Vector3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }
Collider* ColliderOf(const btCollisionObject* body) { return static_cast<Collider*>(body->getUserPointer()); }

Touch TouchOf(const btPersistentManifold& manifold) {
    Collider* a = ColliderOf(manifold.getBody0());
    Collider* b = ColliderOf(manifold.getBody1());
    return a->Object()->Id() < b->Object()->Id() ? Touch{a, b} : Touch{b, a};
}

bool AreTouching(const btPersistentManifold& manifold) {
    for (int i = 0; i < manifold.getNumContacts(); ++i)
        if (manifold.getContactPoint(i).getDistance() <= 0) return true;
    return false;
}

void FindTouches(World& world) {
    world.bullet.performDiscreteCollisionDetection();
    world.found.clear();
    for (int i = 0; i < world.dispatcher.getNumManifolds(); ++i)
        if (const auto& manifold = *world.dispatcher.getManifoldByIndexInternal(i); AreTouching(manifold))
            world.found.push_back(TouchOf(manifold));
    std::sort(world.found.begin(), world.found.end(), [](const Touch& x, const Touch& y) {
        const auto order = [](const Touch& touch) {
            return std::pair(touch.a->Object()->Id(), touch.b->Object()->Id());
        };
        return order(x) < order(y);
    });
}

using Callback = void (Component::*)(const Contact& other);

/// What is told to both sides of a touch, taken down before any handler runs.
struct Notice {
    Contact a;
    Contact b;
    Callback callback;
};

Contact Describe(Collider* collider) {
    SceneObject* object = collider->Object();
    return {collider, object, object->Root(), object->Layer()};
}

void Tell(const Contact& self, const Contact& other, Callback callback) {
    if (!self.collider || !self.collider->IsRunning()) return;
    for (const auto& component : std::vector(self.object->Components()))
        Contain([&] { (component.Last()->*callback)(other); }, component);
}

bool Contains(const std::vector<Touch>& touches, const Touch& touch) {
    return std::find(touches.begin(), touches.end(), touch) != touches.end();
}

std::vector<Notice> CompareTouches(const World& world) {
    std::vector<Notice> notices;
    const auto add = [&](const Touch& touch, Callback trigger, Callback solid) {
        const Callback callback = touch.a->isTrigger || touch.b->isTrigger ? trigger : solid;
        if (callback) notices.push_back({Describe(touch.a), Describe(touch.b), callback});
    };
    for (const Touch& touch : world.found)
        if (Contains(world.touches, touch))
            add(touch, &Component::OnTriggerStay, nullptr);
        else
            add(touch, &Component::OnTriggerEnter, &Component::OnContactEnter);
    for (const Touch& touch : world.touches)
        if (!Contains(world.found, touch)) add(touch, &Component::OnTriggerExit, nullptr);
    return notices;
}

/// Keeps the nearest hit that the caller wants to know of.
struct NearestHit : btCollisionWorld::ClosestRayResultCallback {
    NearestHit(const btVector3& from, const btVector3& to, uint32_t mask)
        : ClosestRayResultCallback(from, to), mask(mask) {}

    bool needsCollision(btBroadphaseProxy* proxy) const override {
        const Collider* collider = ColliderOf(static_cast<btCollisionObject*>(proxy->m_clientObject));
        return (Layers::Mask(collider->Object()->Layer()) & mask) &&
               !collider->Contains(FromBullet(m_rayFromWorld));
    }

    uint32_t mask;
};

}  // namespace

void Physics::Add(Collider& collider) {
    World& world = TheWorld();
    collider._body = std::make_unique<btCollisionObject>();
    collider._body->setUserPointer(&collider);
    collider._shapeChanged = true;
    collider.Follow();
    world.bullet.addCollisionObject(collider._body.get());
    world.colliders.push_back(&collider);
}

void Physics::Remove(Collider& collider) {
    World& world = TheWorld();
    world.bullet.removeCollisionObject(collider._body.get());
    collider._body = nullptr;
    std::erase(world.colliders, &collider);
    std::erase_if(world.touches,
                  [&](const Touch& touch) { return touch.a == &collider || touch.b == &collider; });
}

void Physics::Moved(Collider& collider) {
    if (collider._body->getBroadphaseHandle()) TheWorld().bullet.updateSingleAabb(collider._body.get());
}

void Physics::Step() {
    World& world = TheWorld();
    for (Collider* collider : world.colliders) collider->Follow();
    FindTouches(world);
    const std::vector<Notice> notices = CompareTouches(world);
    world.touches.swap(world.found);
    for (const Notice& notice : notices) {
        Tell(notice.a, notice.b, notice.callback);
        Tell(notice.b, notice.a, notice.callback);
    }
}

std::optional<RayHit> Physics::Ray(const Vector3& origin, const Vector3& direction, float length,
                                   uint32_t layerMask) {
    return Line(origin, origin + direction.Normalized() * length, layerMask);
}

std::optional<RayHit> Physics::Line(const Vector3& from, const Vector3& to, uint32_t layerMask) {
    World& world = TheWorld();
    for (Collider* collider : world.colliders) collider->Follow();
    NearestHit nearest(ToBullet(from), ToBullet(to), layerMask);
    world.bullet.rayTest(nearest.m_rayFromWorld, nearest.m_rayToWorld, nearest);
    if (!nearest.hasHit()) return std::nullopt;
    const Vector3 point = FromBullet(nearest.m_hitPointWorld);
    return RayHit{ColliderOf(nearest.m_collisionObject), point, FromBullet(nearest.m_hitNormalWorld),
                  Vector3::Distance(from, point)};
}

}  // namespace engine
