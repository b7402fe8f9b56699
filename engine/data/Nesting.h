#pragma once

namespace engine {

/// How deep the elements of a file may lie inside each other. Deeper ones would exhaust the stack of the code
/// that reads them.
constexpr int DeepestNesting = 512;

}  // namespace engine
