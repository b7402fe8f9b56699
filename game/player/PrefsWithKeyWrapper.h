#pragma once

#include "game/player/PrefsZQ.h"

/// Stores values as PrefsZQ does, but with changed keys, such as keys for one player.
class PrefsWithKeyWrapper {
public:
    using KeyWrapper = engine::Text (*)(std::string_view key);

    /// Without a function the keys stay as they are.
    explicit PrefsWithKeyWrapper(KeyWrapper keyWrapper = nullptr) : _keyWrapper(keyWrapper) {}

    engine::Text MakeKey(std::string_view key) const {
        return _keyWrapper ? _keyWrapper(key) : engine::Text(key);
    }

    bool GetBool(std::string_view key, bool otherwise = false) const {
        return PrefsZQ::GetBool(MakeKey(key), otherwise);
    }
    int GetInt(std::string_view key, int otherwise = 0) const {
        return PrefsZQ::GetInt(MakeKey(key), otherwise);
    }
    float GetFloat(std::string_view key, float otherwise) const {
        return PrefsZQ::GetFloat(MakeKey(key), otherwise);
    }
    engine::Text GetString(std::string_view key, const engine::Text& otherwise = "") const {
        return PrefsZQ::GetString(MakeKey(key), otherwise);
    }

    void SetBool(std::string_view key, bool value) const { PrefsZQ::SetBool(MakeKey(key), value); }
    void SetInt(std::string_view key, int value) const { PrefsZQ::SetInt(MakeKey(key), value); }
    void SetFloat(std::string_view key, float value) const { PrefsZQ::SetFloat(MakeKey(key), value); }
    void SetString(std::string_view key, const engine::Text& value) const {
        PrefsZQ::SetString(MakeKey(key), value);
    }

    bool HasKey(std::string_view key) const { return PrefsZQ::HasKey(MakeKey(key)); }
    void DeleteKey(std::string_view key) const { PrefsZQ::DeleteKey(MakeKey(key)); }

    // These concern the whole store, including other players' keys.
    void DeleteAll() const { PrefsZQ::DeleteAll(); }
    void Save() const { PrefsZQ::Save(); }

private:
    KeyWrapper _keyWrapper;
};
