#pragma once

#include <vector>

#include "engine/core/Text.h"

class PathUtils {
public:
    /// Joins two paths. A second one that starts at the root is the result itself.
    static engine::Text PathCombine(std::string_view path1, std::string_view path2);
    template <class... More>
    static engine::Text PathCombine(std::string_view path1, std::string_view path2, const More&... more) {
        return PathCombine(PathCombine(path1, path2), more...);
    }
    /// Joins all parts; none when there are no parts.
    static engine::Text PathCombine(const std::vector<engine::Text>& paths);
    /// The path relative to the installed assets, such as "Assets/Linux/audio". For scripts.
    static engine::Text GetRelativeAssetsPath(std::string_view path);
};
