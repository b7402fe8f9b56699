/*
 * Hands out copies of a template object and takes them back, creating a new one only when none is
 * free. _all holds the copies the pool knows, and _available the free ones among them; Spawn takes
 * from the back of _available and Unspawn adds there. What is in _all but not in _available counts
 * as active.
 */
#include "game/common/ObjectPool.h"

#include <algorithm>

#include "game/common/DontDestroy.h"

using namespace engine;

ObjectPool::ObjectPool(SceneObject* pattern, int initialCapacity, int preInitCount, bool persistent)
    : _template(pattern), _persistent(persistent) {
    if (initialCapacity > 0) {
        _available.reserve(static_cast<size_t>(initialCapacity));
        _all.reserve(static_cast<size_t>(initialCapacity));
    }
    PrePopulate(preInitCount);
}

SceneObject* ObjectPool::Spawn(const Vector3& position, const Quaternion& rotation) {
    SceneObject* object = TakeFree();
    if (object) {
        object->SetPosition(position);
        object->SetRotation(rotation);
        object->SetActive(true);
        return object;
    }
    object = Instantiate(_template, position, rotation);
    if (_persistent) object->Add<DontDestroy>();
    _all.push_back(object);
    return object;
}

SceneObject* ObjectPool::Spawn(const Vector3& position, const Quaternion& rotation, SceneObject* parent) {
    SceneObject* object = Spawn(position, rotation);
    object->SetParent(parent);
    return object;
}

/// The last object that was returned. Those that died with their scene are forgotten.
SceneObject* ObjectPool::TakeFree() {
    // A dead object must leave _all too, or GetCount and GetActiveCount would go on counting it.
    while (!_available.empty()) {
        const Ref<SceneObject> free = _available.back();
        _available.pop_back();
        if (free) return free;
        std::erase_if(_all, [&](const auto& object) { return object.Last() == free.Last(); });
    }
    return nullptr;
}

bool ObjectPool::Unspawn(SceneObject* object) {
    // An object that was in the list twice would be handed out to two callers at once.
    if (std::find(_available.begin(), _available.end(), Ref(object)) != _available.end()) return false;
    _available.push_back(object);
    object->SetActive(false);
    return true;
}

void ObjectPool::UnspawnAll() {
    for (const auto& object : _all)
        if (object && object->IsActiveSelf()) Unspawn(object);
}

void ObjectPool::PrePopulate(int count) {
    // The objects are returned only after all are spawned. If each went back at once, the next
    // Spawn would take it again, and a count of 3 on a new pool would create one object instead of
    // three.
    std::vector<SceneObject*> spawned;
    for (int i = 0; i < count; ++i) spawned.push_back(Spawn(Vector3::Zero, Quaternion::Identity));
    for (SceneObject* object : spawned) Unspawn(object);
}

void ObjectPool::Clear() {
    UnspawnAll();
    _available.clear();
    _all.clear();
}

void ObjectPool::DestroyAll() {
    for (const auto& object : _all)
        if (object) object->Destroy();
    Clear();
}
