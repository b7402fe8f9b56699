#pragma once

#include <vector>

#include "engine/scene/Instantiate.h"

/// Scene objects copied from one template; the one that came back last is handed out first.
class ObjectPool {
public:
    /// A persistent pool outlives its scene.
    ObjectPool(engine::SceneObject* pattern, int initialCapacity, int preInitCount, bool persistent);

    engine::SceneObject* Spawn(const engine::Vector3& position, const engine::Quaternion& rotation);
    engine::SceneObject* Spawn(const engine::Vector3& position, const engine::Quaternion& rotation,
                               engine::SceneObject* parent);
    /// False for one that is free already.
    bool Unspawn(engine::SceneObject* object);
    void UnspawnAll();
    /// Makes so many free ones, each of which has been active once.
    void PrePopulate(int count);
    /// Forgets all; they stay in the scene, inactive.
    void Clear();
    void DestroyAll();

    int GetCount() const { return static_cast<int>(_all.size()); }
    int GetAvailabledCount() const { return static_cast<int>(_available.size()); }
    int GetActiveCount() const { return GetCount() - GetAvailabledCount(); }
    engine::SceneObject* GetTemplate() const { return _template; }
    void SetActive(engine::SceneObject* object, bool active) { object->SetActive(active); }

private:
    engine::SceneObject* TakeFree();

    engine::Ref<engine::SceneObject> _template;
    std::vector<engine::Ref<engine::SceneObject>> _available;
    std::vector<engine::Ref<engine::SceneObject>> _all;
    bool _persistent;
};

namespace Pool {

/// Components copied with their objects from one template, parked under a parent; the one that came back
/// first is handed out first. Each must be given back once only.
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
    /// Those that died with their scene are passed over.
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
    std::vector<engine::Ref<T>> _pool;  // the next one in front
    int _activeCount = 0;
};

}  // namespace Pool
