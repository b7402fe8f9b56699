#pragma once

#include "engine/core/Text.h"

/// The player's files, by their paths in the persistent folder.
class PersistentDataUtils {
public:
    static engine::Text PersistentDataPath();
    /// The full path, none when there is no such file.
    static engine::Text GetPersistentFile(std::string_view relativePath);
    /// False, with a log line, when the disk does not take it; an older file then stays.
    static bool SaveData(std::string_view relativePath, std::string_view data);
};
