#pragma once

#include <stdexcept>

namespace engine {

/// What the engine and the game throw: a programming error, or input that cannot be used.
class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

}  // namespace engine
