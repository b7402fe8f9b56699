#pragma once

#include "engine/core/Text.h"

class ZipUnpacker {
public:
    /// Into the archive's own folder when none is named. Replaces files. An error for a missing or damaged
    /// archive, and for one with an entry that leads out of the folder; what was unpacked before it stays.
    static void DecomparessFile(const engine::Text& sourceFile, const engine::Text& destinationDirectory = {},
                                const engine::Text& password = {});
};
