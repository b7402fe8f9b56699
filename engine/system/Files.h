#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Files of the game. A path is relative to nothing: join it to one of the folders. What cannot be done is an
/// error, but for reading.
class Files {
public:
    /// Where the player's data lives, what was installed (never written to), and what may vanish.
    static const std::string& PersistentFolder();
    static const std::string& InstalledFolder();
    static const std::string& TemporaryFolder();
    static void SetFolders(std::string persistent, std::string installed, std::string temporary);

    static std::optional<std::string> Read(const std::string& path);
    /// Makes the folders above it. Whoever reads sees the old content or the new one, never a part.
    static void Write(const std::string& path, std::string_view content);
    /// The same, readable by its owner only.
    static void WriteSecret(const std::string& path, std::string_view content);

    static bool Exists(const std::string& path);
    /// Its size and when it was written: another text once it changed. Empty for no file.
    static std::string Stamp(const std::string& path);
    /// Names in a folder, in order.
    static std::vector<std::string> List(const std::string& folder);
    /// Files in a folder and in all below it, as paths from there, in order.
    static std::vector<std::string> ListAll(const std::string& folder);
    /// With those above it; one that is there is no error.
    static void MakeFolder(const std::string& path);
    /// A folder with all that is in it; what is missing is no error.
    static void Delete(const std::string& path);
    /// Replaces a file of the new name and makes the folders above it. Files may go to another disk.
    static void Rename(const std::string& from, const std::string& to);
};

}  // namespace engine
