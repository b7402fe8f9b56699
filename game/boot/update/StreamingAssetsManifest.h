#pragma once

#include <vector>

#include "engine/assets/Asset.h"

namespace GameFramework {

/// The files that are copied from the installation to the player's folder, where updates can replace them.
class StreamingAssetsManifest : public engine::Asset {
public:
    /// Paths relative to the folder of the installed assets.
    std::vector<engine::Text> Paths;
};

}  // namespace GameFramework
