#pragma once

#include "engine/core/Text.h"

class ZipUnpacker {
public:
    /// Unpacks an archive into a folder, by default its own, and replaces files there. A missing or damaged
    /// archive is an error, and so is an entry that leads out of the folder. Files that were unpacked before
    /// that stay.
    static void DecomparessFile(const engine::Text& sourceFile, const engine::Text& destinationDirectory = {},
                                const engine::Text& password = {});
};
