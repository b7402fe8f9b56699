#pragma once

#include "engine/system/Preferences.h"

/// Stores values on this device, for all its players. Flags are stored as 1 or 0, and any other number reads
/// as false.
class PrefsZQ {
public:
    static bool GetBool(std::string_view key, bool otherwise = false) { return GetInt(key, otherwise) == 1; }
    static int GetInt(std::string_view key, int otherwise = 0) {
        return engine::Preferences::GetInt(key, otherwise);
    }
    static float GetFloat(std::string_view key, float otherwise) {
        return engine::Preferences::GetFloat(key, otherwise);
    }
    static engine::Text GetString(std::string_view key, const engine::Text& otherwise = "") {
        return engine::Preferences::GetText(key, otherwise);
    }

    static void SetBool(std::string_view key, bool value) { SetInt(key, value); }
    static void SetInt(std::string_view key, int value) { engine::Preferences::SetInt(key, value); }
    static void SetFloat(std::string_view key, float value) { engine::Preferences::SetFloat(key, value); }
    static void SetString(std::string_view key, const engine::Text& value) {
        engine::Preferences::SetText(key, value);
    }

    static bool HasKey(std::string_view key) { return engine::Preferences::Has(key); }
    static void DeleteKey(std::string_view key) { engine::Preferences::Delete(key); }
    static void DeleteAll() { engine::Preferences::DeleteAll(); }
    /// Writes all changes to the disk.
    static void Save() { engine::Preferences::Save(); }
};
