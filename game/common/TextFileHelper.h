#pragma once

#include "engine/core/Text.h"

/// Text files anywhere. Errors are logged.
class TextFileHelper {
public:
    static bool SaveTextToFile(const std::string& filePath, std::string_view text);
    /// A missing file is made, an empty one. None when it cannot be read.
    static engine::Text ReadTextFromFile(const std::string& filePath);
    static bool IsFileExist(const std::string& filePath);

    // These add .txt, .xml or .json to the path, in this order, and try the path itself last.
    static engine::Text ReadTextFromFileIgnoreSuffix(const std::string& filePath);
    static bool IsFileExistIgnoreSuffix(const std::string& filePath);
};
