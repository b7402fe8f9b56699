#include "engine/system/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "engine/core/Error.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

std::string DataHome() {
    if (const char* home = std::getenv("XDG_DATA_HOME")) return std::string(home) + "/aircombat";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/aircombat";
}

std::string persistent = DataHome();
std::string installed = fs::read_symlink("/proc/self/exe").parent_path();
std::string temporary = fs::temp_directory_path() / "aircombat";

void WriteAll(int file, std::string_view content) {
    while (!content.empty()) {
        const ssize_t written = write(file, content.data(), content.size());
        if (written <= 0) throw Error("the disk does not take the file");
        content.remove_prefix(static_cast<size_t>(written));
    }
}

/// Beside the old file first, then in its place.
void Replace(const std::string& path, std::string_view content, mode_t mode) {
    fs::create_directories(fs::path(path).parent_path());
    const std::string beside = path + ".new";
    const int file = open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, mode);
    if (file < 0) throw Error(path + " cannot be written");
    try {
        WriteAll(file, content);
        fsync(file);
    } catch (...) {
        close(file);
        unlink(beside.c_str());
        throw;
    }
    close(file);
    fs::rename(beside, path);
}

}  // namespace

const std::string& Files::PersistentFolder() { return persistent; }
const std::string& Files::InstalledFolder() { return installed; }
const std::string& Files::TemporaryFolder() { return temporary; }

void Files::SetFolders(std::string persistentFolder, std::string installedFolder,
                       std::string temporaryFolder) {
    persistent = std::move(persistentFolder);
    installed = std::move(installedFolder);
    temporary = std::move(temporaryFolder);
}

std::optional<std::string> Files::Read(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file || fs::is_directory(path)) return std::nullopt;
    return std::string(std::istreambuf_iterator<char>(file), {});
}

void Files::Write(const std::string& path, std::string_view content) { Replace(path, content, 0666); }
void Files::WriteSecret(const std::string& path, std::string_view content) { Replace(path, content, 0600); }

bool Files::Exists(const std::string& path) { return fs::exists(path); }

std::vector<std::string> Files::List(const std::string& folder) {
    std::vector<std::string> names;
    std::error_code missing;
    for (const auto& entry : fs::directory_iterator(folder, missing))
        names.push_back(entry.path().filename());
    std::sort(names.begin(), names.end());
    return names;
}

void Files::Delete(const std::string& path) { fs::remove_all(path); }
void Files::Rename(const std::string& from, const std::string& to) { fs::rename(from, to); }

}  // namespace engine
