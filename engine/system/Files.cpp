/*
 * Reads, writes and lists files, and keeps the three folders that the game uses. Both forms of
 * Write and WriteSecret go through Replace, which fills a file beside the target and then renames
 * it, so readers see the old content or the new one. Failed changes throw an Error, while Read,
 * Exists, Stamp and the lists report a missing file or folder through their result.
 */
#include "engine/system/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <system_error>
#include <utility>

#include "engine/core/Error.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

/// The folder for this game that belongs to the user.
std::string HomeFolder(const char* variable, const char* otherwise) {
    // A variable that is set but empty counts as missing. With "/data" the result is
    // "/data/aircombat"; without the variable, a home of "/home/me" gives
    // "/home/me/.local/share/aircombat" for the persistent folder.
    if (const char* folder = std::getenv(variable); folder && *folder)
        return std::string(folder) + "/aircombat";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + otherwise + "/aircombat";
}

std::string persistent = HomeFolder("XDG_DATA_HOME", "/.local/share");
// The link leads to the running program, so this is its folder whatever the working directory is.
std::string installed = fs::read_symlink("/proc/self/exe").parent_path();
std::string temporary = HomeFolder("XDG_CACHE_HOME", "/.cache");

void Check(const std::error_code& error, const std::string& what) {
    if (error) throw Error(what + ": " + error.message());
}

// It reads errno, so call it before anything else can change that.
[[noreturn]] void FailToWrite(const std::string& path) {
    throw Error(path + " cannot be written: " + std::generic_category().message(errno));
}

void WriteAll(int file, const std::string& path, std::string_view content) {
    while (!content.empty()) {
        // A write may take only a part of the content, so the loop goes on with the rest.
        const ssize_t written = write(file, content.data(), content.size());
        if (written <= 0) FailToWrite(path);
        content.remove_prefix(static_cast<size_t>(written));
    }
}

/// Writes the content into a new file first, which then replaces the old one.
void Replace(const std::string& path, const Files::NextPart& next, mode_t mode) {
    Files::MakeFolder(fs::path(path).parent_path());
    // The new file lies in the same folder, and so normally in the same file system, which lets
    // the rename replace the old one in a single step.
    const std::string beside = path + ".new";
    const int file = open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, mode);
    if (file < 0) FailToWrite(path);
    try {
        for (std::string_view part = next(); !part.empty(); part = next()) WriteAll(file, path, part);
        // The content must reach the disk before the rename does. Otherwise a power failure could
        // leave the name with an empty or partial file.
        if (fsync(file) != 0) FailToWrite(path);
    } catch (...) {
        // The target has not been touched yet, so removing the unfinished file leaves everything
        // as it was.
        close(file);
        unlink(beside.c_str());
        throw;
    }
    close(file);
    std::error_code error;
    fs::rename(beside, path, error);
    Check(error, path + " cannot be replaced");
}

// The first call returns the content and the later ones an empty part, which ends the loop in
// Replace. It holds only a view, so the content must outlive it.
Files::NextPart Once(std::string_view content) {
    return [content]() mutable { return std::exchange(content, {}); };
}

template <class Iterator>
std::vector<std::string> Paths(const std::string& folder, bool withFolders) {
    std::vector<std::string> paths;
    std::error_code missing;
    // With an error code, a folder that cannot be opened gives an empty list instead of an
    // exception.
    for (const auto& entry : Iterator(folder, missing))
        if (withFolders || entry.is_regular_file()) paths.push_back(entry.path().lexically_relative(folder));
    // The system returns entries in no particular order; sorting makes the result the same each
    // time.
    std::sort(paths.begin(), paths.end());
    return paths;
}

}  // namespace

const std::string& Files::PersistentFolder() { return persistent; }
const std::string& Files::InstalledFolder() { return installed; }
const std::string& Files::TemporaryFolder() { return temporary; }

// It replaces all three folders at once. The getters return references to these strings, so a
// reference obtained earlier shows the new value.
void Files::SetFolders(std::string persistentFolder, std::string installedFolder,
                       std::string temporaryFolder) {
    persistent = std::move(persistentFolder);
    installed = std::move(installedFolder);
    temporary = std::move(temporaryFolder);
}

std::optional<std::string> Files::Read(const std::string& path) {
    std::error_code error;
    const auto size = fs::file_size(path, error);  // none for folders, too
    std::ifstream file(path, std::ios::binary);
    if (error || !file) return std::nullopt;
    std::string content(size, '\0');
    // A file that has become shorter since its size was taken fails here, so no half-filled
    // content is returned.
    if (!file.read(content.data(), static_cast<std::streamsize>(size))) return std::nullopt;
    return content;
}

void Files::Write(const std::string& path, std::string_view content) { Replace(path, Once(content), 0666); }
void Files::Write(const std::string& path, const NextPart& next) { Replace(path, next, 0666); }
void Files::WriteSecret(const std::string& path, std::string_view content) {
    // 0600 asks for a file that only its owner can read and write, while the 0666 of the others
    // leaves the choice to the umask.
    Replace(path, Once(content), 0600);
}

void Files::Append(const std::string& path, std::string_view content) {
    MakeFolder(fs::path(path).parent_path());
    // With O_APPEND each write goes to the current end, even if another process has added
    // something meanwhile. Unlike Replace, this changes the file in place.
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0666);
    if (file < 0) FailToWrite(path);
    const ssize_t written = write(file, content.data(), content.size());
    close(file);
    if (written != static_cast<ssize_t>(content.size())) FailToWrite(path);
}

bool Files::Exists(const std::string& path) {
    std::error_code hidden;
    return fs::exists(path, hidden);
}

// Comparing two stamps shows a change without reading the content. 5 bytes and a time count of
// 1700 give "5/1700"; a missing file or a folder gives an empty stamp.
std::string Files::Stamp(const std::string& path) {
    std::error_code noSize, noTime;
    const auto size = fs::file_size(path, noSize);
    const auto time = fs::last_write_time(path, noTime).time_since_epoch().count();
    return noSize || noTime ? "" : std::to_string(size) + "/" + std::to_string(time);
}

// This one names what lies directly in the folder, subfolders included; ListAll goes down into
// them and names only the files.
std::vector<std::string> Files::List(const std::string& folder) {
    return Paths<fs::directory_iterator>(folder, true);
}
std::vector<std::string> Files::ListAll(const std::string& folder) {
    return Paths<fs::recursive_directory_iterator>(folder, false);
}

void Files::MakeFolder(const std::string& path) {
    // A bare file name has an empty parent path, which needs no folder. One that exists already is
    // no error either.
    if (path.empty()) return;
    std::error_code error;
    fs::create_directories(path, error);
    Check(error, path + " cannot be made");
}

void Files::Delete(const std::string& path) {
    std::error_code error;
    // This takes a folder with everything in it, and a path that does not exist counts as deleted.
    fs::remove_all(path, error);
    Check(error, path + " cannot be deleted");
}

void Files::Rename(const std::string& from, const std::string& to) {
    MakeFolder(fs::path(to).parent_path());
    std::error_code error;
    fs::rename(from, to, error);
    // A rename cannot cross file systems, so a single file is copied instead. The source goes
    // last: if reading or writing fails, it is still there. Folders are not copied and end in the
    // error below.
    if (error == std::errc::cross_device_link && fs::is_regular_file(from)) {
        const auto content = Read(from);
        if (!content) throw Error(from + " cannot be read");
        Write(to, *content);
        return Delete(from);
    }
    Check(error, from + " cannot be renamed to " + to);
}

}  // namespace engine
