#pragma once

#include "engine/assets/Bundle.h"

namespace GameFramework {

/// The files of bundles, as the build writes them.
struct BundleFile {
    /// The platform's folder in a folder with assets.
    static std::string PlatformFolder(const std::string& assets);
    static std::string InstalledPath(std::string_view bundleName);
    /// Whether the bundle has tables or scripts, which are enciphered.
    static bool IsEncrypted(std::string_view bundleName);
    /// Deciphers the file, on any thread; none for one that is not enciphered.
    static engine::Bundle::Decoder DecoderOf(std::string_view bundleName);
    /// Checks the texts in a file. One that the game can't read is an error with its name and line.
    static void Check(const std::string& path, const engine::Bundle::Decoder& decode);
};

}  // namespace GameFramework
