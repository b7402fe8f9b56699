#pragma once

#include "engine/core/Text.h"

/// Reads and writes text files anywhere on the device. Errors are logged. For scripts; the game has Files.
class TextFileHelper {
public:
    static bool SaveTextToFile(const std::string& filePath, std::string_view text);
    /// The file's text; none when it can't be read. A missing file is created, and is empty.
    static engine::Text ReadTextFromFile(const std::string& filePath);
    static bool IsFileExist(const std::string& filePath);

    // These look for the path with .txt, .xml or .json, in this order, and then for the path itself.
    static engine::Text ReadTextFromFileIgnoreSuffix(const std::string& filePath);
    static bool IsFileExistIgnoreSuffix(const std::string& filePath);
};
