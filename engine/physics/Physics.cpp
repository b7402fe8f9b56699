/*
 * Keeps a Bullet collision world in step with the scene's colliders, finds touches once a frame,
 * tells the components on both sides, and answers rays and sweeps. Add creates a body, but it
 * enters the broadphase only in Reshaped. Step lets the colliders follow their objects, pulls back
 * those that sweep, collects touches in the shared World, compares them with the last frame's and
 * then runs the handlers. Touches are looked up by binary search, so both lists must be sorted by
 * order number first. Rays and sweeps bring the colliders up to date themselves.
 */
#include "engine/physics/Physics.h"

#include <BulletCollision/NarrowPhaseCollision/btRaycastCallback.h>
#include <btBulletCollisionCommon.h>

#include <algorithm>
#include <glm/common.hpp>
#include <vector>

#include "engine/core/Log.h"
#include "engine/physics/BodyMemory.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Touching.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

/// Two colliders that touch. The one that was switched on first is in front.
struct Touch {
    // The smaller body number is in the upper 32 bits and the larger in the lower ones, so a pair
    // has one value whichever way round it was found.
    uint64_t order;
    Collider* a;
    Collider* b;

    friend bool operator<(const Touch& x, const Touch& y) { return x.order < y.order; }
};

using Callback = void (Component::*)(const Contact& other);

/// One side of a touch.
struct Side {
    Contact contact;
    int number;  // the result of NumberOf when it touched
};

/// A message to both sides of a touch. All are collected before any handler runs.
struct Notice {
    Side a;
    Side b;
    Callback callback;
};

// Relies on the user pointer that Physics::Add sets on each body.
Collider* ColliderOf(const btCollisionObject* body) { return static_cast<Collider*>(body->getUserPointer()); }
Collider* ColliderOf(const btBroadphaseProxy* proxy) {
    return ColliderOf(static_cast<btCollisionObject*>(proxy->m_clientObject));
}

/// Prevents that colliders of one object touch each other.
struct SeveralObjects : btOverlapFilterCallback {
    // Bullet asks this before it stores a pair, so such pairs never reach CompareNear.
    // StopAtFirstTouch works without pairs and has to check the objects itself.
    bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override {
        return ColliderOf(a)->Object() != ColliderOf(b)->Object();
    }
};

struct Memory {
    Memory() { ReuseMemoryOfBodies(); }
};

struct World {
    Memory memory;  // first, since the others take memory from it
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btCollisionWorld bullet{&dispatcher, &broadphase, &configuration};
    SeveralObjects filter;
    std::vector<Collider*> colliders;
    // Add counts up before it hands out a number, so the first is 1 and 0 stays free.
    int lastNumber = 0;
    /// The scene's last change for which the colliders have followed their objects.
    std::optional<uint64_t> followedMoves;

    std::vector<Touch> touches;  // the touches of the last frame, in the same order as those of this one
    // Filled by StopAtFirstTouch, CompareNear and FindTouches, and unsorted until FindTouches is
    // done.
    std::vector<Touch> found;
    std::vector<Notice> notices;
    // A copy of the list being told, so that a handler that changes its object's components does
    // not disturb the loop in Step.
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

Vector3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

// Bodies numbered 7 and 3 give 3 << 32 | 7 = 12884901895, with collider 3 in front. NoteChanges
// takes the two numbers out again.
Touch TouchOf(const btCollisionObject* a, const btCollisionObject* b) {
    if (a->getUserIndex() > b->getUserIndex()) std::swap(a, b);
    const auto number = [](const btCollisionObject* body) {
        return static_cast<uint64_t>(body->getUserIndex());
    };
    return {number(a) << 32 | number(b), ColliderOf(a), ColliderOf(b)};
}

bool Contains(const std::vector<Touch>& touches, const Touch& touch) {
    return std::binary_search(touches.begin(), touches.end(), touch);
}

bool AreTouching(const btPersistentManifold& manifold) {
    // Bullet also keeps contact points of bodies that are still slightly apart, with a distance
    // above 0. Those do not count, while surfaces that just meet do.
    for (int i = 0; i < manifold.getNumContacts(); ++i)
        if (manifold.getContactPoint(i).getDistance() <= 0) return true;
    return false;
}

/// Called for two colliders when the boxes around them overlap.
void World::CompareNear(btBroadphasePair& pair, btCollisionDispatcher& dispatcher,
                        const btDispatcherInfo& info) {
    const auto* a = static_cast<btCollisionObject*>(pair.m_pProxy0->m_clientObject);
    const auto* b = static_cast<btCollisionObject*>(pair.m_pProxy1->m_clientObject);
    // After this, a is the mesh if there is one. Two convex shapes go on to Bullet's own test,
    // whose manifolds FindTouches reads. The test of a mesh with a convex shape leaves no
    // manifold, so its touch is noted here. Two meshes never touch.
    if (b->getCollisionShape()->isConcave()) std::swap(a, b);
    if (!a->getCollisionShape()->isConcave()) return dispatcher.defaultNearCallback(pair, dispatcher, info);
    if (b->getCollisionShape()->isConvex() && TouchesLand(*a, *b)) TheWorld().found.push_back(TouchOf(a, b));
}

void FindTouches(World& world) {
    // Pairs come from the bounding boxes, so the colliders must have followed their objects by
    // now.
    world.bullet.computeOverlappingPairs();
    world.dispatcher.dispatchAllCollisionPairs(world.bullet.getPairCache(), world.bullet.getDispatchInfo(),
                                               &world.dispatcher);
    for (int i = 0; i < world.dispatcher.getNumManifolds(); ++i)
        if (const auto& manifold = *world.dispatcher.getManifoldByIndexInternal(i); AreTouching(manifold))
            world.found.push_back(TouchOf(manifold.getBody0(), manifold.getBody1()));
    std::sort(world.found.begin(), world.found.end());
    // A collider that was stopped at a touch may find that touch once more.
    const auto isSame = [](const Touch& a, const Touch& b) { return a.order == b.order; };
    // Only neighbours are compared, so this needs the sort above. A touch left in twice would be
    // told twice.
    world.found.erase(std::unique(world.found.begin(), world.found.end(), isSame), world.found.end());
}

Side Describe(Collider* collider, uint64_t number) {
    SceneObject* object = collider->Object();
    return {{collider, object, object->Root(), object->Layer()}, static_cast<int>(number)};
}

void NoteChanges(World& world) {
    const auto note = [&](const Touch& touch, Callback trigger, Callback solid) {
        // One trigger is enough to make it a trigger's touch. Solid pairs have no callback for
        // staying and parting, so they hear only of the beginning.
        const Callback callback = touch.a->isTrigger || touch.b->isTrigger ? trigger : solid;
        if (!callback) return;
        world.notices.push_back(
            {Describe(touch.a, touch.order >> 32), Describe(touch.b, touch.order & 0xffffffff), callback});
    };
    // With pairs 1-2 and 1-3 in the last frame and 1-3 and 1-4 now, 1-4 enters, 1-3 stays and 1-2
    // exits.
    for (const Touch& touch : world.found)
        if (Contains(world.touches, touch))
            note(touch, &Component::OnTriggerStay, nullptr);
        else
            note(touch, &Component::OnTriggerEnter, &Component::OnContactEnter);
    for (const Touch& touch : world.touches)
        if (!Contains(world.found, touch)) note(touch, &Component::OnTriggerExit, nullptr);
}

/// Keeps the nearest hit that the caller has asked for.
struct NearestHit : btCollisionWorld::ClosestRayResultCallback {
    NearestHit(const btVector3& from, const btVector3& to, uint32_t mask)
        : ClosestRayResultCallback(from, to), mask(mask) {
        // Land is ignored when it is seen from inside.
        m_flags = btTriangleRaycastCallback::kF_FilterBackfaces;
    }

    bool needsCollision(btBroadphaseProxy* proxy) const override {
        const Collider* collider = ColliderOf(proxy);
        return (Layers::Mask(collider->Object()->Layer()) & mask) &&
               !collider->Contains(FromBullet(m_rayFromWorld));
    }

    uint32_t mask;
};

/// Asks each collider in a box where it is met on the way, and keeps the first one.
template <class Find>
class FirstOnWay : public btBroadphaseAabbCallback {
public:
    /// `find` returns where the body touches the collider, or none.
    explicit FirstOnWay(Find find) : _find(std::move(find)) {}

    bool process(const btBroadphaseProxy* proxy) override {
        const std::optional<FirstTouch> found = _find(*proxy);
        // The part is compared only once there is a collider. Of two met at the same part, the one
        // visited first stays.
        if (found && (!collider || found->part < touch.part)) touch = *found, collider = ColliderOf(proxy);
        return true;
    }

    Collider* collider = nullptr;
    FirstTouch touch;

private:
    Find _find;
};

ExactPoint Exact(const Vector3& v) { return {v.x, v.y, v.z}; }
Vector3 Rounded(const ExactPoint& v) {
    return {static_cast<float>(v.x), static_cast<float>(v.y), static_cast<float>(v.z)};
}

/// The box around a body on its whole way.
struct SweptBox {
    // Needs at least one corner. A ball of radius 1 that goes from x = 0 to 5 gives 0 to 5 from
    // its single corner, then -1 to 6 with the radius.
    SweptBox(const Convex& body, const ExactPoint& way) : lower(body.corners[0]), upper(lower) {
        for (int i = 0; i < body.count; ++i) {
            const ExactPoint& corner = body.corners[static_cast<size_t>(i)];
            lower = min(lower, min(corner, corner + way));
            upper = max(upper, max(corner, corner + way));
        }
        lower -= body.radius;
        upper += body.radius;
    }
    bool Reaches(const btBroadphaseProxy& other) const {
        const btVector3 &low = other.m_aabbMin, &high = other.m_aabbMax;
        return lower.x <= high.x() && lower.y <= high.y() && lower.z <= high.z() && upper.x >= low.x() &&
               upper.y >= low.y() && upper.z >= low.z();
    }
    ExactPoint lower;
    ExactPoint upper;
};

std::optional<SweepHit> Sweep(const Convex& body, const ExactPoint& way, uint32_t mask) {
    FirstOnWay first([&](const btBroadphaseProxy& proxy) {
        const bool counts = Layers::Mask(ColliderOf(&proxy)->Object()->Layer()) & mask;
        const auto touch =
            counts ? FindFirstTouch(body, way, *static_cast<btCollisionObject*>(proxy.m_clientObject))
                   : std::nullopt;
        // A part of 0 means that they touched from the start. Dropping it here, not after the
        // search, keeps it from hiding a collider farther on.
        return touch && touch->part > 0 ? touch : std::nullopt;
    });
    const SweptBox box(body, way);
    TheWorld().broadphase.aabbTest(ToBullet(box.lower), ToBullet(box.upper), first);
    if (!first.collider) return std::nullopt;
    return SweepHit{first.collider, Rounded(first.touch.point), Rounded(first.touch.normal),
                    static_cast<float>(first.touch.part)};
}

}  // namespace

void Physics::Add(Collider& collider) {
    World& world = TheWorld();
    collider._body = std::make_unique<btCollisionObject>();
    collider._body->setUserPointer(&collider);
    collider._body->setUserIndex(++world.lastNumber);
    // The shape is created when it is first needed, since settings may still change.
    collider.MarkShapeChanged();
    // Without a last place there is no way, so a collider that is switched on elsewhere is not
    // swept from where it was before.
    collider._lastPlace.reset();
    world.colliders.push_back(&collider);
}

void Physics::Remove(Collider& collider) {
    World& world = TheWorld();
    // There is a handle only once Reshaped has added the body. It must leave before it is
    // destroyed, as Bullet holds a plain pointer to it.
    if (collider._body->getBroadphaseHandle()) world.bullet.removeCollisionObject(collider._body.get());
    collider._body = nullptr;
    std::erase(world.colliders, &collider);
    // Erasing keeps the order that the binary search needs. A handler may get here during Step,
    // which by then reads the notices and not this list.
    std::erase_if(world.touches,
                  [&](const Touch& touch) { return touch.a == &collider || touch.b == &collider; });
}

// An empty value equals no count, so the comparison in BringUpToDate fails.
void Physics::MarkOutdated() { TheWorld().followedMoves.reset(); }
void Physics::BringUpToDate() {
    World& world = TheWorld();
    if (world.followedMoves == SceneObject::CountOfMoves()) return;
    for (Collider* collider : world.colliders) collider->Follow();
    world.followedMoves = SceneObject::CountOfMoves();
}

void Physics::Moved(Collider& collider) { TheWorld().bullet.updateSingleAabb(collider._body.get()); }
void Physics::Reshaped(Collider& collider) {
    btCollisionWorld& bullet = TheWorld().bullet;
    // Adding the body anew gives it a broadphase entry with the bounds of its present shape. The
    // first time there is nothing to remove.
    if (collider._body->getBroadphaseHandle()) bullet.removeCollisionObject(collider._body.get());
    bullet.addCollisionObject(collider._body.get());
}

/// The number tells the flights of a pooled object apart: when it is fired again, it has touched nothing yet.
int Physics::NumberOf(const Collider* collider) {
    return collider && collider->_body ? collider->_body->getUserIndex() : 0;
}

Vector3 Physics::WayOf(const Collider& collider) {
    const Vector3 place = FromBullet(collider._body->getWorldTransform().getOrigin());
    return place - collider._lastPlace.value_or(place);
}

void Physics::RememberPlaces() {
    // Step calls this after the sweeps, so the next way starts where a stopped collider was left,
    // not where it was headed.
    for (Collider* collider : TheWorld().colliders)
        collider->_lastPlace = FromBullet(collider->_body->getWorldTransform().getOrigin());
}

void Physics::StopSweepingOnes() {
    const auto& colliders = TheWorld().colliders;
    const auto sweeps = [](const Collider* collider) { return collider->sweeps && collider->_lastPlace; };
    if (std::none_of(colliders.begin(), colliders.end(), sweeps)) return;
    float mostMoved = 0;
    // Measured before any collider is pulled back. The way of a stopped one becomes a blend of its
    // own and the other's, which is no longer than the longer of them, so it stays within this
    // value.
    for (const Collider* collider : colliders) mostMoved = std::max(mostMoved, WayOf(*collider).Length());
    for (Collider* collider : colliders)
        if (sweeps(collider)) StopAtFirstTouch(*collider, mostMoved);
}

/// The test uses the way relative to each other collider, since both may have moved.
void Physics::StopAtFirstTouch(Collider& collider, float mostMoved) {
    World& world = TheWorld();
    // The body has its present rotation: only the change of place is swept, not the turning.
    const Convex body = ConvexOf(*collider._body);
    const auto wayTo = [&](const Collider& other) { return Exact(WayOf(collider)) - Exact(WayOf(other)); };
    FirstOnWay first([&](const btBroadphaseProxy& proxy) -> std::optional<FirstTouch> {
        const Collider& other = *ColliderOf(&proxy);
        const Touch touch = TouchOf(collider._body.get(), other._body.get());
        // Pairs that touched in the last frame are let through. Otherwise a collider that moves on
        // while touching another would be held at it.
        if (other.Object() == collider.Object() || Contains(world.touches, touch)) return std::nullopt;
        const ExactPoint way = wayTo(other);
        // The other collider is tested where it is now, so the body starts back by the relative
        // way. If the body stood still at x = 0 and the other went from 3 to -3, the way is 0 -
        // (-6) = 6: the body runs from -6 to 0 and, sizes aside, meets the other at part 0.5.
        const Convex start = body.Moved(-way);
        if (!SweptBox(start, way).Reaches(proxy)) return std::nullopt;
        return FindFirstTouch(start, way, *other._body);
    });
    const SweptBox box(body, -Exact(WayOf(collider)));
    // The box covers only the collider's own way. In the example above it stays at 0 and would
    // miss the other at -3 without this room.
    const btVector3 room(mostMoved, mostMoved, mostMoved);
    world.broadphase.aabbTest(ToBullet(box.lower) - room, ToBullet(box.upper) + room, first);
    if (!first.collider) return;
    // Noted at once, since rounding in the move below may leave a small gap where FindTouches sees
    // no touch.
    world.found.push_back(TouchOf(collider._body.get(), first.collider->_body.get()));
    // Takes back the rest of the relative way. With a way of 6 and part 0.5 this is 6 * -0.5 = -3,
    // which puts the body at the other's present place.
    const ExactPoint back = wayTo(*first.collider) * (first.touch.part - 1);
    collider.Object()->Move(Rounded(back), Space::World);
    // Colliders that are swept after this one, and FindTouches, have to see the new place.
    BringUpToDate();
}

void Physics::Step() {
    World& world = TheWorld();
    BringUpToDate();
    world.found.clear();
    StopSweepingOnes();
    FindTouches(world);
    RememberPlaces();
    NoteChanges(world);
    // Done before any handler runs, so that Remove takes a collider out of the list that the next
    // step compares with.
    world.touches.swap(world.found);
    const auto tell = [&](const Side& self, const Side& other, Callback callback) {
        // A handler may switch this collider off, or off and on again. Its number is then 0 or a
        // new one, and the remaining calls for the old flight are skipped. Only the receiving side
        // is checked, so the other may be off by then.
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
    // The direction may have any length above 0: (0, 0, 2) with a length of 10 ends 10 away.
    return Line(origin, origin + direction.Normalized() * length, layerMask);
}

std::optional<RayHit> Physics::Line(const Vector3& from, const Vector3& to, uint32_t layerMask) {
    if (from == to) return std::nullopt;
    BringUpToDate();
    NearestHit nearest(ToBullet(from), ToBullet(to), layerMask);
    TheWorld().bullet.rayTest(nearest.m_rayFromWorld, nearest.m_rayToWorld, nearest);
    if (!nearest.hasHit()) return std::nullopt;
    const Vector3 point = FromBullet(nearest.m_hitPointWorld);
    return RayHit{ColliderOf(nearest.m_collisionObject), point, FromBullet(nearest.m_hitNormalWorld),
                  Vector3::Distance(from, point)};
}

std::optional<SweepHit> Physics::SweepSphere(float radius, const Vector3& from, const Vector3& to,
                                             uint32_t layerMask) {
    BringUpToDate();
    // A ball is a single corner with a radius around it.
    return Sweep({{Exact(from)}, 1, radius}, Exact(to) - Exact(from), layerMask);
}

std::optional<SweepHit> Physics::SweepBox(const Vector3& size, const Quaternion& rotation,
                                          const Vector3& from, const Vector3& to, uint32_t layerMask) {
    BringUpToDate();
    Convex box = Convex::Box(Exact(size / 2));
    // Turned about the middle first, then moved to the start. Unturned, a box of size 2 at x = 5
    // gets corners at 4 and 6.
    for (ExactPoint& corner : box.corners) corner = Exact(from) + Exact(rotation * Rounded(corner));
    return Sweep(box, Exact(to) - Exact(from), layerMask);
}

}  // namespace engine
