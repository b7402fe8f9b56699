#pragma once

namespace engine {

/// How many things a file may hold inside each other. More would exhaust the stack of whoever reads it.
constexpr int DeepestNesting = 512;

}  // namespace engine
