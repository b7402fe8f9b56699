#pragma once

#include "engine/core/Shared.h"

/// A design table of CfgDataCollection.
class ICfgData : public engine::Shared {
public:
    /// Reads its file, also again. An error when the file is missing or has a mistake.
    virtual void LoadConfig() = 0;
};
