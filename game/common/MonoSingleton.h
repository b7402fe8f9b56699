#pragma once

#include "engine/core/Log.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "game/common/SceneManager.h"

/// A manager that lives on a scene object: `class BattleManager : public MonoSingleton<BattleManager>`.
/// Subclasses begin in Construct and end in Release, instead of the callbacks of components.
template <class T>
class MonoSingleton : public SceneManager {
public:
    /// The instance in the loaded scenes; none when there is none, and once the application quits.
    static T* Inst() {
        SceneManager* found = Find(*_instances);
        if (!found) TellMissing(typeid(T));
        return static_cast<T*>(found);
    }

    /// The instance, created in the active scene when there is none.
    static T* InstAC() {
        if (SceneManager* found = Find(*_instances)) return static_cast<T*>(found);
        if (engine::Scenes::IsQuitting()) return nullptr;
        return CreateTemporary(typeid(T))->template Add<T>();
    }

    /// Whether there is an instance already. This neither searches for one nor creates one.
    static bool Exist() { return !engine::Scenes::IsQuitting() && _instances->present; }

private:
    Instances& All() const final { return *_instances; }

    inline static engine::PerRun<Instances> _instances;
};

/// A MonoSingleton whose Inst creates the instance when there is none.
template <class T>
class MonoSingletonAC : public MonoSingleton<T> {
public:
    static T* Inst() { return MonoSingleton<T>::InstAC(); }
};
