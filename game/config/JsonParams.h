#pragma once

#include <string_view>

#include "engine/reflect/ClassInfo.h"

/// Sets the fields of a record from a JSON object in assets/encrypted/configfile, by their names. Numbers may
/// also be written as texts. Fields that the file lacks keep their values, and unknown names are logged. A
/// value that does not fit is an error, but the fields before it are set.
void ReadJsonParams(std::string_view fileName, const engine::ClassInfo& type, void* record);

template <class T>
void ReadJsonParams(std::string_view fileName, T* record) {
    ReadJsonParams(fileName, *engine::ClassInfo::Of(typeid(T)), record);
}
