#pragma once

#include "engine/assets/Asset.h"

/// How this build was made.
class About : public engine::Asset {
public:
    engine::Text Builder;
    engine::Text BuildTime;
    engine::Text CommitId;
    engine::Text EngineVersion;
    /// Higher with every build.
    int VersionCode = 0;

    engine::Text ToString() const;
};
