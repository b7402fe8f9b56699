#pragma once

#include "game/common/MonoSingleton.h"

/// Values that one feature leaves for another under a key, as long as the scene lasts, or the
/// player stays the same.
class SGData : public MonoSingletonAC<SGData> {
public:
    enum class DataScope { Scene, Game };
    using Values = std::unordered_map<std::string, engine::Boxed, engine::TextHash, std::equal_to<>>;

    /// Stores a value. None removes the key.
    static void Put(std::string_view key, engine::Boxed value, DataScope scope = DataScope::Scene);
    static engine::Boxed Get(std::string_view key, DataScope scope = DataScope::Scene);
    /// Empties the game's scope: its values are about the player.
    static void ForgetPlayer() { gameScopeDataDic->clear(); }
    /// Removes the value and returns it.
    static engine::Boxed Pop(std::string_view key, DataScope scope = DataScope::Scene);
    static bool HasKey(std::string_view key, DataScope scope = DataScope::Scene);

    // A value of another type, even another type of number, reads as the default.
    static bool GetBool(std::string_view key, bool defaultValue = false, DataScope scope = DataScope::Scene) {
        return Get(key, scope).Or(defaultValue);
    }
    static int GetInt(std::string_view key, int defaultValue = 0, DataScope scope = DataScope::Scene) {
        return Get(key, scope).Or(defaultValue);
    }
    static float GetFloat(std::string_view key, float defaultValue = 0, DataScope scope = DataScope::Scene) {
        return Get(key, scope).Or(defaultValue);
    }
    static engine::Text GetString(std::string_view key, const engine::Text& defaultValue = nullptr,
                                  DataScope scope = DataScope::Scene) {
        return Get(key, scope).Or(defaultValue);
    }
    static bool PopBool(std::string_view key, bool defaultValue = false, DataScope scope = DataScope::Scene) {
        return Pop(key, scope).Or(defaultValue);
    }
    static int PopInt(std::string_view key, int defaultValue = 0, DataScope scope = DataScope::Scene) {
        return Pop(key, scope).Or(defaultValue);
    }
    /// For scripts.
    static float PopFloat(std::string_view key, float defaultValue = 0, DataScope scope = DataScope::Scene) {
        return Pop(key, scope).Or(defaultValue);
    }
    static engine::Text PopString(std::string_view key, const engine::Text& defaultValue = nullptr,
                                  DataScope scope = DataScope::Scene) {
        return Pop(key, scope).Or(defaultValue);
    }

protected:
    void Construct() override {}

private:
    /// The values of a scope; none once the application quits.
    static Values* InScope(DataScope scope);

    Values sceneScopeDataDic;

    inline static engine::PerRun<Values> gameScopeDataDic;
};
