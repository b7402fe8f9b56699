#pragma once

#include "engine/core/PerRun.h"
#include "engine/core/Shared.h"

/// A manager without a place in the scene, made when it is first used and kept for the whole run.
template <class T>
class Singleton : public engine::Shared {
public:
    static T* Inst() {
        if (!*_instance) *_instance = engine::Make<T>();
        return *_instance;
    }
    static bool Exist() { return *_instance; }

private:
    inline static engine::PerRun<engine::Ref<T>> _instance;
};
