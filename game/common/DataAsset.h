#pragma once

#include "engine/assets/Bundle.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"

/// The data asset of this class, as the bundles have it now. Where there is none, the values in the code
/// serve.
template <class T>
engine::Ref<T> FindDataAsset(std::string_view name) {
    if (const auto asset = engine::Assets::Find<T>(name)) return asset;
    engine::Log::Warning(std::string(name) + " is missing: all is as by default");
    return engine::Make<T>();
}

/// The same, read when it is first asked for and kept for the whole run.
template <class T>
T& DataAsset(std::string_view name) {
    static engine::PerRun<engine::Ref<T>> asset;
    if (!*asset) *asset = FindDataAsset<T>(name);
    return **asset;
}
