#pragma once

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/scene/Scenes.h"

/// A manager that lives on a scene object: `class BattleManager : public MonoSingleton<BattleManager>`.
/// Subclasses begin in Construct and end in Release, instead of the callbacks of components.
template <class T>
class MonoSingleton : public engine::Component {
public:
    /// The instance in the loaded scenes; none when there is none, and once the application quits.
    static T* Inst() {
        T* found = Find();
        if (!found && !engine::Scenes::IsQuitting())
            engine::Log::Error(
                "No instance of " + FullName() +
                ", if you want auto create please use InstAC (AutoCreate) or inherit MonoSingletonAC");
        return found;
    }

    /// The instance, created in the active scene when there is none.
    static T* InstAC() {
        if (T* found = Find()) return found;
        if (engine::Scenes::IsQuitting()) return nullptr;
        engine::Log::Warning("No instance of " + FullName() + ", a temporary one is created.");
        return engine::SceneObject::Create("A Temp Instance of " + FullName())->template Add<T>();
    }

    /// Whether there is an instance already. This neither searches for one nor creates one.
    static bool Exist() { return !engine::Scenes::IsQuitting() && *_instance; }

    void OnCreated() final {
        if (!*_instance) *_instance = static_cast<T*>(this);
        if (IsTheOne())
            Construct();
        else
            _heirs->push_back(this);
    }
    void OnDestroyed() final {
        std::erase(*_heirs, this);
        if (!IsTheOne()) return;
        Release();
        *_instance = nullptr;
        if (!_heirs->empty() && !engine::Scenes::IsQuitting()) TakeOver();
    }

protected:
    virtual void Construct() = 0;
    virtual void Release() = 0;

private:
    static T* Find() {
        if (engine::Scenes::IsQuitting()) {
            engine::Log::Warning("Application Quit ");
            return nullptr;
        }
        if (!*_instance) *_instance = engine::Scenes::Find<T>();
        return *_instance;
    }

    static void TakeOver() {
        *_instance = static_cast<T*>(_heirs->front());
        _heirs->erase(_heirs->begin());
        static_cast<MonoSingleton*>(*_instance)->Construct();
    }

    static std::string FullName() { return engine::TypeName(typeid(T)); }
    bool IsTheOne() const { return _instance->Last() == this; }

    inline static engine::PerRun<engine::Ref<T>> _instance;
    /// Instances in scenes that overlap with that of the present one. When it dies, the next one takes its
    /// place.
    inline static engine::PerRun<std::vector<MonoSingleton*>> _heirs;
};

/// A MonoSingleton whose Inst creates the instance when there is none.
template <class T>
class MonoSingletonAC : public MonoSingleton<T> {
public:
    static T* Inst() { return MonoSingleton<T>::InstAC(); }
};
