#pragma once

#include "engine/core/Text.h"

/// Slows down players and devices that guess codes. Each is known by his id.
class WrongCodes {
public:
    /// Whether he has to wait before he tries another one.
    static bool AreTooMany(const engine::Text& id);
    static void Count(const engine::Text& id);
};
