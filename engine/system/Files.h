#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Reads, writes and lists files. Paths must be complete, so join them to one of the folders. Failures are
/// errors, except when reading.
class Files {
public:
    /// The folders for the player's data, for the installed files, which never change, and for temporary
    /// files.
    static const std::string& PersistentFolder();
    static const std::string& InstalledFolder();
    static const std::string& TemporaryFolder();
    static void SetFolders(std::string persistent, std::string installed, std::string temporary);

    static std::optional<std::string> Read(const std::string& path);
    /// Writes a file, and creates the folders above it. A reader gets the old content or the new one, never a
    /// part.
    static void Write(const std::string& path, std::string_view content);
    /// Hands over the next part of some content, and an empty one at its end.
    using NextPart = std::function<std::string_view()>;
    /// Writes content that is too large for the memory.
    static void Write(const std::string& path, const NextPart& next);
    /// Writes a file that only its owner can read.
    static void WriteSecret(const std::string& path, std::string_view content);

    /// Adds to the end of a file, and creates it if needed. It doesn't wait for the disk: the text outlives
    /// this program, but maybe not a power cut.
    static void Append(const std::string& path, std::string_view content);

    static bool Exists(const std::string& path);
    /// A text that changes with the file, made of its size and its time. Empty when there is no file.
    static std::string Stamp(const std::string& path);
    /// The sorted names in a folder; none when there is no folder.
    static std::vector<std::string> List(const std::string& folder);
    /// All files in a folder and below it, as sorted paths relative to it.
    static std::vector<std::string> ListAll(const std::string& folder);
    /// Creates a folder and those above it, unless they exist.
    static void MakeFolder(const std::string& path);
    /// Deletes a file, or a folder with everything in it. A missing one is no error.
    static void Delete(const std::string& path);
    /// Moves a file or folder. A file with the new name is replaced, and the folders above it are created.
    /// Files can also be moved to another disk.
    static void Rename(const std::string& from, const std::string& to);
};

}  // namespace engine
