/*
 * Joins paths by the rules of std::filesystem and rewrites absolute ones relative to the installed
 * assets.
 */
#include "game/boot/update/PathUtils.h"

#include <filesystem>

#include "engine/data/Texts.h"
#include "engine/system/Files.h"

using namespace engine;
namespace fs = std::filesystem;

Text PathUtils::PathCombine(std::string_view path1, std::string_view path2) {
    // The operator would add a separator for an empty second path: "a" and "" would give "a/".
    return path2.empty() ? std::string(path1) : (fs::path(path1) / path2).string();
}

Text PathUtils::PathCombine(const std::vector<Text>& paths) {
    Text combined;
    for (const Text& path : paths) combined = PathCombine(combined, path);
    return combined;
}

Text PathUtils::GetRelativeAssetsPath(std::string_view path) {
    const std::string assets = fs::absolute(Files::InstalledFolder() + "/assets").string();
    return "Assets" + Replace(Replace(fs::absolute(path).string(), assets, ""), "\\", "/");
}
