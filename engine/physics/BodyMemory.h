#pragma once

namespace engine {

/// Lets new bodies use the memory of old ones, since each bullet creates a body and removes it again.
void ReuseMemoryOfBodies();

}  // namespace engine
