#pragma once

#include "game/common/DontDestroy.h"
#include "game/common/SimpleRequestWrapper.h"
#include "game/common/WebRequestWrapper.h"

/// Components that do web requests, on a scene object of their own: as many as run at the same time. A
/// persistent pool stays when its scene ends.
template <class Wrapper>
class RequestPool {
public:
    /// A component that is free for a request.
    Wrapper* Spawn() {
        RemoveNull();
        for (const auto& wrapper : _pool)
            if (wrapper->Available()) return wrapper;
        return Add();
    }
    int GetCount() {
        RemoveNull();
        return static_cast<int>(_pool.size());
    }
    /// Forgets components that were destroyed.
    void RemoveNull() {
        std::erase_if(_pool, [](const auto& wrapper) { return !wrapper; });
    }
    /// Forgets all components; running requests continue.
    void Clear() { _pool.clear(); }
    /// Forgets all components and ends their requests.
    void Destroy() {
        Clear();
        _go->Destroy();
    }

protected:
    RequestPool(std::string_view name, bool persistent) : _go(engine::SceneObject::Create(name)) {
        if (persistent) _go->Add<DontDestroy>();
        Add();
    }
    bool IsAnyWorking() const {
        return std::any_of(_pool.begin(), _pool.end(),
                           [](const auto& each) { return each && !each->IsDown(); });
    }

private:
    Wrapper* Add() { return _pool.emplace_back(_go->Add<Wrapper>()); }

    engine::Ref<engine::SceneObject> _go;
    std::vector<engine::Ref<Wrapper>> _pool;
};

/// For scripts.
class WebRequestPool : public RequestPool<WebRequestWrapper> {
public:
    explicit WebRequestPool(bool persistent) : RequestPool("WebRequestPool", persistent) {}
    bool AnyWebRequestWorking() const { return IsAnyWorking(); }
};

/// For scripts.
class SimpleRequestPool : public RequestPool<SimpleRequestWrapper> {
public:
    explicit SimpleRequestPool(bool persistent) : RequestPool("SimpleRequestPool", persistent) {}
    bool AnySimpleRequestWorking() const { return IsAnyWorking(); }
};
