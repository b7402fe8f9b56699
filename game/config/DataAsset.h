#pragma once

#include "engine/assets/Bundle.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"

/// The data asset of this class, read when it is first asked for and kept for the whole run. Where there is
/// none, the values in the code serve.
template <class T>
T& DataAsset(std::string_view name) {
    static engine::PerRun<engine::Ref<T>> asset;
    if (!*asset) *asset = engine::Assets::Find<T>(name);
    if (!*asset) {
        engine::Log::Warning(std::string(name) + " is missing: all is as by default");
        *asset = engine::Make<T>();
    }
    return **asset;
}
