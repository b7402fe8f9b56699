/*
 * Keeps values by key in an object that outlives scene changes.
 */
#include "game/common/TempData.h"

#include "engine/core/FindOr.h"

using namespace engine;

void TempData::Construct() {
    Object()->KeepAcrossScenes();
    Object()->SetName("TempData");
}

void TempData::Put(std::string_view key, Boxed value) {
    // Storing a none would leave Has true for the key, so it erases the entry instead.
    if (value.IsNone())
        _dict.erase(std::string(key));
    else
        _dict[std::string(key)] = std::move(value);
}

Boxed TempData::Get(std::string_view key) const { return FindOr(_dict, key, {}); }

Boxed TempData::Pop(std::string_view key) {
    Boxed value = Get(key);
    Put(key, {});
    return value;
}
