/*
 * Keeps values in two maps: that of the scene lives in the singleton and goes with it, that of the
 * game is static. Put, Get and Pop choose theirs through InScope.
 */
#include "game/common/SGData.h"

#include "engine/core/FindOr.h"

using namespace engine;

SGData::Values* SGData::InScope(DataScope scope) {
    if (scope == DataScope::Game) return &*gameScopeDataDic;
    SGData* data = Inst();
    return data ? &data->sceneScopeDataDic : nullptr;
}

void SGData::Put(std::string_view key, Boxed value, DataScope scope) {
    Values* values = InScope(scope);
    if (!values) return;
    // None is never stored, which is why HasKey can simply ask Get.
    if (value.IsNone())
        values->erase(std::string(key));
    else
        (*values)[std::string(key)] = std::move(value);
}

Boxed SGData::Get(std::string_view key, DataScope scope) {
    const Values* values = InScope(scope);
    // A missing scope reads like a missing key.
    return values ? FindOr(*values, key, {}) : Boxed();
}

Boxed SGData::Pop(std::string_view key, DataScope scope) {
    Boxed value = Get(key, scope);
    Put(key, {}, scope);
    return value;
}

bool SGData::HasKey(std::string_view key, DataScope scope) { return !Get(key, scope).IsNone(); }
