#pragma once

#include "game/common/MonoSingleton.h"
#include "game/common/ObjectPool.h"
#include "game/common/assets/Loader.h"

/// The copies of a template of "gameetc", which rest far out of sight until they are needed:
///
///     class MissilePool : public TemplatePool<MissilePool, MissileTrace> {
///     public:
///         static constexpr auto TemplateName = "MissileTrace";
///         static constexpr int PreInitCount = 8;  // made in advance
///     };
template <class Self, class T>
class TemplatePool : public MonoSingletonAC<Self> {
public:
    /// Takes a copy from the pool. None when the application quits.
    static T* CreatePooled(const engine::Vector3& position, const engine::Quaternion& rotation) {
        Self* pool = Self::Inst();
        return pool ? pool->_pool->Instantiate(position, rotation, engine::Vector3::One) : nullptr;
    }
    static void DestroyPooled(T* pooled) {
        if (Self::Exist())
            Self::Inst()->_pool->Recycle(pooled);
        else
            pooled->Object()->Destroy();
    }
    static int ActiveCount() { return Self::Exist() ? Self::Inst()->_pool->ActiveCount() : 0; }

    void Start() override { this->Object()->SetPosition({0, 0, 5000}); }

protected:
    void Construct() override {
        this->Object()->SetName(engine::TypeName(typeid(Self)));
        const auto pattern = Loader::ComponentLoader<T>("gameetc", Self::TemplateName);
        _pool = std::make_unique<Pool::ObjectPool<T>>(pattern, this->Object());
        _pool->PreInstantiate(Self::PreInitCount);
    }
    void Release() override { _pool->Release(); }

private:
    std::unique_ptr<Pool::ObjectPool<T>> _pool;
};
