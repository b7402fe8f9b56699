#pragma once

#include <string_view>

#include "engine/reflect/ClassInfo.h"

/// Sets the fields of a record as a JSON object of assets/encrypted/configfile says, by their names. Numbers
/// may also be written as texts. What the file leaves out stays as it is; an unknown name is logged, and a
/// value that does not fit is an error: what stood before it counts.
void ReadJsonParams(std::string_view fileName, const engine::ClassInfo& type, void* record);

template <class T>
void ReadJsonParams(std::string_view fileName, T* record) {
    ReadJsonParams(fileName, *engine::ClassInfo::Of(typeid(T)), record);
}
