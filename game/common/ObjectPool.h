#pragma once

#include <vector>

#include "engine/scene/Instantiate.h"

/// Keeps copies of one scene object for use again and again. The last one that was returned is handed out
/// first.
class ObjectPool {
public:
    /// A persistent pool stays when its scene ends.
    ObjectPool(engine::SceneObject* pattern, int initialCapacity, int preInitCount, bool persistent);

    engine::SceneObject* Spawn(const engine::Vector3& position, const engine::Quaternion& rotation);
    engine::SceneObject* Spawn(const engine::Vector3& position, const engine::Quaternion& rotation,
                               engine::SceneObject* parent);
    /// Returns an object to the pool. False when it is there already.
    bool Unspawn(engine::SceneObject* object);
    void UnspawnAll();
    /// Creates so many free objects, and activates each once, so that it is ready.
    void PrePopulate(int count);
    /// Forgets all objects; they stay in the scene, inactive.
    void Clear();
    void DestroyAll();  // for scripts

    int GetCount() const { return static_cast<int>(_all.size()); }
    int GetAvailabledCount() const { return static_cast<int>(_available.size()); }
    int GetActiveCount() const { return GetCount() - GetAvailabledCount(); }
    engine::SceneObject* GetTemplate() const { return _template; }  // for scripts
    void SetActive(engine::SceneObject* object, bool active) { object->SetActive(active); }

private:
    engine::SceneObject* TakeFree();

    engine::Ref<engine::SceneObject> _template;
    std::vector<engine::Ref<engine::SceneObject>> _available;
    std::vector<engine::Ref<engine::SceneObject>> _all;
    bool _persistent;
};

namespace Pool {

/// Keeps copies of a template that have this component, below a parent. The first one that was returned is
/// handed out first. Each must be returned only once.
template <class T>
class ObjectPool {
public:
    ObjectPool(T* pattern, engine::SceneObject* parent) : _template(pattern), _parent(parent) {}

    int ActiveCount() const { return _activeCount; }
    int Count() const { return static_cast<int>(_pool.size()); }

    T* Instantiate(const engine::Vector3& position, const engine::Quaternion& rotation) {
        ++_activeCount;
        T* free = TakeFree();
        if (!free) return engine::Instantiate(_template->Object(), position, rotation)->template Get<T>();
        engine::SceneObject* object = free->Object();
        object->SetParent(nullptr);
        object->SetPosition(position);
        object->SetRotation(rotation);
        object->SetActive(true);
        return free;
    }
    T* Instantiate(const engine::Vector3& position, const engine::Quaternion& rotation,
                   const engine::Vector3& scale) {
        T* component = Instantiate(position, rotation);
        component->Object()->SetLocalScale(scale);
        return component;
    }
    void PreInstantiate(int count) {
        for (int i = 0; i < count; ++i) {
            engine::SceneObject* object = engine::Instantiate(_template->Object(), _parent);
            object->SetActive(false);
            _pool.push_back(object->template Get<T>());
        }
    }

    void Recycle(T* component) {
        component->Object()->SetActive(false);
        component->Object()->SetParent(_parent);
        _pool.push_back(component);
        --_activeCount;
    }
    /// Destroys the objects that are free.
    void Release() {
        while (T* free = TakeFree()) free->Object()->Destroy();
    }

private:
    /// The next free one. Those that died with their scene are skipped.
    T* TakeFree() {
        while (!_pool.empty()) {
            const engine::Ref<T> free = _pool.front();
            _pool.erase(_pool.begin());
            if (free) return free;
        }
        return nullptr;
    }

    engine::Ref<T> _template;
    engine::Ref<engine::SceneObject> _parent;
    std::vector<engine::Ref<T>> _pool;  // the first one is handed out next
    int _activeCount = 0;
};

}  // namespace Pool
