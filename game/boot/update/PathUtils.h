#pragma once

#include <vector>

#include "engine/core/Text.h"

class PathUtils {
public:
    /// A second path that starts at the root is taken as it is.
    static engine::Text PathCombine(std::string_view path1, std::string_view path2);
    template <class... More>
    static engine::Text PathCombine(std::string_view path1, std::string_view path2, const More&... more) {
        return PathCombine(PathCombine(path1, path2), more...);
    }
    /// None for no parts.
    static engine::Text PathCombine(const std::vector<engine::Text>& paths);
    /// "Assets/Linux/audio" for a path in the folder of the installed assets.
    static engine::Text GetRelativeAssetsPath(std::string_view path);
};
