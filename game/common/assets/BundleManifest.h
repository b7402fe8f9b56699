#pragma once

#include <vector>

#include "engine/core/Text.h"

namespace GameFramework {

/// Describes all bundles of a version: a JSON file beside them.
class BundleManifest {
public:
    struct BundleBuild {
        engine::Text AssetBundleName;
        std::vector<engine::Text> Dependency;  // the bundles that this one needs
        engine::Text Hash;                     // the digest of its content
        engine::Text Sha1;                     // the digest of its file
    };

    engine::Text Builder = "";
    std::vector<BundleBuild> Builds;
    engine::Text BuildTime = "";
    engine::Text EngineVersion = "";
    engine::Text Platform = "";
    engine::Text Version = "";
    int VersionCode = 0;

    /// Reads a manifest. Values that the text lacks keep their defaults. Any other text is an error.
    void FromJson(std::string_view json);
    /// Indented, for people.
    std::string ToJson() const;

    // None for a bundle that is not in the list.
    const BundleBuild* Find(std::string_view bundleName) const;
    std::vector<engine::Text> GetDirectDependencies(std::string_view bundleName) const;
    /// The bundles that this one needs, and those that they need, each once, ordered by name.
    std::vector<engine::Text> GetAllDependencies(std::string_view bundleName) const;
};

}  // namespace GameFramework
