#pragma once

#include "engine/core/Text.h"

namespace engine {

/// Small values that are stored on the device. Changes can be read immediately, and are on the disk after
/// Save.
class Preferences {
public:
    static int GetInt(std::string_view key, int otherwise = 0);
    static float GetFloat(std::string_view key, float otherwise = 0);
    static Text GetText(std::string_view key, const Text& otherwise = "");
    static void SetInt(std::string_view key, int value);
    static void SetFloat(std::string_view key, float value);
    static void SetText(std::string_view key, const Text& value);

    static bool Has(std::string_view key);
    static void Delete(std::string_view key);
    static void DeleteAll();
    static void Save();
    /// Forgets the values in memory, so that the next access reads the file.
    static void Reload();
    static std::string FilePath();
};

/// Small texts that nobody else may read, such as the key of a login. They are in a file that only its owner
/// can open. Each change is written to the disk immediately.
class SecretStore {
public:
    /// The text; absent when there is none.
    static Text Get(std::string_view key);
    static void Set(std::string_view key, const Text& value);
    static void Delete(std::string_view key);
};

}  // namespace engine
