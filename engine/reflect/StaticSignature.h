#pragma once

#include "engine/reflect/ClassInfo.h"

namespace engine {

/// The signature of a static method.
struct StaticSignature : SignatureInfo {
    /// Calls a method that takes nothing and returns a record by reference, and answers with that record
    /// itself: as it belongs to no object, it stays. None for all other methods.
    void* (*find)(const MethodInfo& method);
};

}  // namespace engine
