#pragma once

#include "engine/assets/Bundle.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"

/// The data asset of this class, read from the loaded bundles. When they have none, the answer has the values
/// in the code.
template <class T>
engine::Ref<T> FindDataAsset(std::string_view name) {
    if (const auto asset = engine::Assets::Find<T>(name)) return asset;
    engine::Log::Warning("the data asset " + std::string(name) + " is missing: its default values are used");
    return engine::Make<T>();
}

/// The data asset of this class, read when it is first asked for and kept for the whole run.
template <class T>
T& DataAsset(std::string_view name) {
    static engine::PerRun<engine::Ref<T>> asset;
    if (!*asset) *asset = FindDataAsset<T>(name);
    return **asset;
}
