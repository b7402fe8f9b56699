#pragma once

#include "engine/core/Text.h"

/// Slows down players who guess codes.
class WrongCodes {
public:
    /// Whether he has to wait before he tries another one.
    static bool AreTooMany(const engine::Text& userId);
    static void Count(const engine::Text& userId);
};
