#pragma once

#include "engine/core/Shared.h"

/// A design table.
class ICfgData : public engine::Shared {
public:
    /// Reads the table's file, and may be called again. A missing file, or a mistake in it, is an error.
    virtual void LoadConfig() = 0;
};
