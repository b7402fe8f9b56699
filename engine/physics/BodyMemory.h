#pragma once

namespace engine {

/// Bodies come and go with every bullet: from now on the memory of one serves the next.
void ReuseMemoryOfBodies();

}  // namespace engine
