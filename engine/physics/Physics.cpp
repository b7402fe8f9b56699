#include "engine/physics/Physics.h"

#include <BulletCollision/NarrowPhaseCollision/btRaycastCallback.h>
#include <btBulletCollisionCommon.h>

#include <algorithm>
#include <vector>

#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "engine/physics/LandTouch.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

/// Two colliders that touch, the one that was switched on first in front.
struct Touch {
    uint64_t order;
    Collider* a;
    Collider* b;

    friend bool operator<(const Touch& x, const Touch& y) { return x.order < y.order; }
};

using Callback = void (Component::*)(const Contact& other);

/// One side of a touch.
struct Side {
    Contact contact;
    int number;  // what NumberOf said of the collider when it touched
};

/// What is told to both sides of a touch, taken down before any handler runs.
struct Notice {
    Side a;
    Side b;
    Callback callback;
};

Collider* ColliderOf(const btCollisionObject* body) { return static_cast<Collider*>(body->getUserPointer()); }
Collider* ColliderOf(const btBroadphaseProxy* proxy) {
    return ColliderOf(static_cast<btCollisionObject*>(proxy->m_clientObject));
}

/// The colliders of one object do not touch each other.
struct SeveralObjects : btOverlapFilterCallback {
    bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override {
        return ColliderOf(a)->Object() != ColliderOf(b)->Object();
    }
};

struct World {
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btCollisionWorld bullet{&dispatcher, &broadphase, &configuration};
    SeveralObjects filter;
    std::vector<Collider*> colliders;
    int lastNumber = 0;

    std::vector<Touch> touches;  // of the last frame, sorted like those found in this one
    std::vector<Touch> found;
    std::vector<Notice> notices;
    std::vector<Ref<Component>> told;

    World() {
        broadphase.getOverlappingPairCache()->setOverlapFilterCallback(&filter);
        dispatcher.setNearCallback(&CompareNear);
    }

    static void CompareNear(btBroadphasePair& pair, btCollisionDispatcher& dispatcher,
                            const btDispatcherInfo& info);
};

World& TheWorld() {
    static World world;
    return world;
}

btVector3 ToBullet(const Vector3& v) { return {v.x, v.y, v.z}; }
Vector3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

Touch TouchOf(const btCollisionObject* a, const btCollisionObject* b) {
    if (a->getUserIndex() > b->getUserIndex()) std::swap(a, b);
    const auto number = [](const btCollisionObject* body) {
        return static_cast<uint64_t>(body->getUserIndex());
    };
    return {number(a) << 32 | number(b), ColliderOf(a), ColliderOf(b)};
}

bool AreTouching(const btPersistentManifold& manifold) {
    for (int i = 0; i < manifold.getNumContacts(); ++i)
        if (manifold.getContactPoint(i).getDistance() <= 0) return true;
    return false;
}

/// Called for two colliders when the boxes around them overlap.
void World::CompareNear(btBroadphasePair& pair, btCollisionDispatcher& dispatcher,
                        const btDispatcherInfo& info) {
    const auto* a = static_cast<btCollisionObject*>(pair.m_pProxy0->m_clientObject);
    const auto* b = static_cast<btCollisionObject*>(pair.m_pProxy1->m_clientObject);
    if (b->getCollisionShape()->isConcave()) std::swap(a, b);
    if (!a->getCollisionShape()->isConcave()) return dispatcher.defaultNearCallback(pair, dispatcher, info);
    if (b->getCollisionShape()->isConvex() && TouchesLand(*a, *b)) TheWorld().found.push_back(TouchOf(a, b));
}

void FindTouches(World& world) {
    world.found.clear();
    world.bullet.computeOverlappingPairs();
    world.dispatcher.dispatchAllCollisionPairs(world.bullet.getPairCache(), world.bullet.getDispatchInfo(),
                                               &world.dispatcher);
    for (int i = 0; i < world.dispatcher.getNumManifolds(); ++i)
        if (const auto& manifold = *world.dispatcher.getManifoldByIndexInternal(i); AreTouching(manifold))
            world.found.push_back(TouchOf(manifold.getBody0(), manifold.getBody1()));
    std::sort(world.found.begin(), world.found.end());
}

Side Describe(Collider* collider, uint64_t number) {
    SceneObject* object = collider->Object();
    return {{collider, object, object->Root(), object->Layer()}, static_cast<int>(number)};
}

void NoteChanges(World& world) {
    const auto note = [&](const Touch& touch, Callback trigger, Callback solid) {
        const Callback callback = touch.a->isTrigger || touch.b->isTrigger ? trigger : solid;
        if (!callback) return;
        world.notices.push_back(
            {Describe(touch.a, touch.order >> 32), Describe(touch.b, touch.order & 0xffffffff), callback});
    };
    const auto contains = [](const std::vector<Touch>& touches, const Touch& touch) {
        return std::binary_search(touches.begin(), touches.end(), touch);
    };
    for (const Touch& touch : world.found)
        if (contains(world.touches, touch))
            note(touch, &Component::OnTriggerStay, nullptr);
        else
            note(touch, &Component::OnTriggerEnter, &Component::OnContactEnter);
    for (const Touch& touch : world.touches)
        if (!contains(world.found, touch)) note(touch, &Component::OnTriggerExit, nullptr);
}

/// Keeps the nearest hit that the caller wants to know of.
struct NearestHit : btCollisionWorld::ClosestRayResultCallback {
    NearestHit(const btVector3& from, const btVector3& to, uint32_t mask)
        : ClosestRayResultCallback(from, to), mask(mask) {
        m_flags = btTriangleRaycastCallback::kF_FilterBackfaces;  // seen from inside, land is not there
    }

    bool needsCollision(btBroadphaseProxy* proxy) const override {
        const Collider* collider = ColliderOf(proxy);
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
    collider._body->setUserIndex(++world.lastNumber);
    collider._shapeChanged = true;  // its shape is made when it is first needed: settings may still change
    world.colliders.push_back(&collider);
}

void Physics::Remove(Collider& collider) {
    World& world = TheWorld();
    if (collider._body->getBroadphaseHandle()) world.bullet.removeCollisionObject(collider._body.get());
    collider._body = nullptr;
    std::erase(world.colliders, &collider);
    std::erase_if(world.touches,
                  [&](const Touch& touch) { return touch.a == &collider || touch.b == &collider; });
}

void Physics::Moved(Collider& collider) { TheWorld().bullet.updateSingleAabb(collider._body.get()); }
void Physics::Reshaped(Collider& collider) {
    btCollisionWorld& bullet = TheWorld().bullet;
    if (collider._body->getBroadphaseHandle()) bullet.removeCollisionObject(collider._body.get());
    bullet.addCollisionObject(collider._body.get());
}

/// Tells the flights of a pooled object apart: when it is fired anew, it has touched nothing yet.
int Physics::NumberOf(const Collider* collider) {
    return collider && collider->_body ? collider->_body->getUserIndex() : 0;
}

void Physics::Step() {
    World& world = TheWorld();
    for (Collider* collider : world.colliders) collider->Follow();
    FindTouches(world);
    NoteChanges(world);
    world.touches.swap(world.found);
    const auto tell = [&](const Side& self, const Side& other, Callback callback) {
        const auto isSameFlight = [&] { return NumberOf(self.contact.collider) == self.number; };
        if (!isSameFlight()) return;
        world.told = self.contact.object->Components();
        for (const auto& component : world.told)
            if (component && isSameFlight())
                Contain([&] { (component.Get()->*callback)(other.contact); }, component);
    };
    for (const Notice& notice : world.notices) {
        tell(notice.a, notice.b, notice.callback);
        tell(notice.b, notice.a, notice.callback);
    }
    world.notices.clear();
    world.told.clear();
}

std::optional<RayHit> Physics::Ray(const Vector3& origin, const Vector3& direction, float length,
                                   uint32_t layerMask) {
    return Line(origin, origin + direction.Normalized() * length, layerMask);
}

std::optional<RayHit> Physics::Line(const Vector3& from, const Vector3& to, uint32_t layerMask) {
    if (from == to) return std::nullopt;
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
