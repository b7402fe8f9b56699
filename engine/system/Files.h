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
    /// The folders for the player's data, for what was installed and is never written to, and for
    /// what may vanish.
    static const std::string& PersistentFolder();
    static const std::string& InstalledFolder();
    static const std::string& TemporaryFolder();
    static void SetFolders(std::string persistent, std::string installed, std::string temporary);

    static std::optional<std::string> Read(const std::string& path);
    /// Makes the folders above it. Whoever reads sees the old content or the new one, never a part.
    static void Write(const std::string& path, std::string_view content);
    /// Writes in the same way a file that only its owner can read.
    static void WriteSecret(const std::string& path, std::string_view content);

    static bool Exists(const std::string& path);
    /// A text that is another one once the file has changed, made of its size and its time. Empty when there
    /// is no file.
    static std::string Stamp(const std::string& path);
    /// The names in a folder, in order; none when there is no folder.
    static std::vector<std::string> List(const std::string& folder);
    /// The files in a folder and in all below it, as paths from there, in order.
    static std::vector<std::string> ListAll(const std::string& folder);
    /// Makes a folder and those above it. One that is there is no error.
    static void MakeFolder(const std::string& path);
    /// Deletes a file, or a folder with all that is in it. What is missing is no error.
    static void Delete(const std::string& path);
    /// Moves a file or folder. A file of the new name is replaced, and the folders above it are made. Files
    /// may go to another disk.
    static void Rename(const std::string& from, const std::string& to);
};

}  // namespace engine
