#pragma once

#include "engine/assets/Asset.h"

/// The version of this build.
class About : public engine::Asset {
public:
    engine::Text Builder;
    engine::Text BuildTime;
    engine::Text CommitId;
    engine::Text EngineVersion;
    /// It is higher with every build.
    int VersionCode = 0;

    engine::Text ToString() const;
};
