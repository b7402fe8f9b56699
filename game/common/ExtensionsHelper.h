#pragma once

#include "engine/reflect/Boxed.h"
#include "engine/reflect/ClassInfo.h"

/// Texts of values for the log. With their types they read `{(Text)gold=(int)5}`.
class ExtensionsHelper {
public:
    static engine::Text DictionaryToString(const engine::Boxed& dictionary, bool includeTypes);
    static engine::Text ListToString(const engine::Boxed& list, bool includeTypes);
    /// The fields of an object, with those of objects inside it up to this depth. Methods are not called.
    static engine::Text ObjectToString(const engine::Boxed& value, int depth);
    /// The static fields of a class.
    static engine::Text ObjectToString(const engine::ClassInfo& type);
};
