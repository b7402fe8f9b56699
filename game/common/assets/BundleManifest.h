#pragma once

#include <vector>

#include "engine/core/Text.h"

namespace GameFramework {

/// What the bundles of a version are: a JSON file beside them.
class BundleManifest {
public:
    struct BundleBuild {
        engine::Text AssetBundleName;
        std::vector<engine::Text> Dependency;  // the bundles that it needs itself
        engine::Text Hash;                     // of its content
        engine::Text Sha1;                     // of its file
    };

    engine::Text Builder = "";
    std::vector<BundleBuild> Builds;
    engine::Text BuildTime = "";
    engine::Text EngineVersion = "";
    engine::Text Platform = "";
    engine::Text Version = "";
    int VersionCode = 0;

    /// What the text does not say stays as it is. An error for a text that is no manifest.
    void FromJson(std::string_view json);
    /// Indented, for people.
    std::string ToJson() const;

    // Nothing for a bundle that it does not know.
    const BundleBuild* Find(std::string_view bundleName) const;
    std::vector<engine::Text> GetDirectDependencies(std::string_view bundleName) const;
    /// With what those need in turn, each once, in the order of their names.
    std::vector<engine::Text> GetAllDependencies(std::string_view bundleName) const;
};

}  // namespace GameFramework
