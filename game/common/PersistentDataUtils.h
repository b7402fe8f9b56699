#pragma once

#include "engine/core/Text.h"

/// The player's files, by their paths in the persistent folder. For scripts; the game has Files.
class PersistentDataUtils {
public:
    static engine::Text PersistentDataPath();
    /// The full path of the file; none when there is no such file.
    static engine::Text GetPersistentFile(std::string_view relativePath);
    /// False, and a line in the log, when the file could not be written; an older one then stays.
    static bool SaveData(std::string_view relativePath, std::string_view data);
};
