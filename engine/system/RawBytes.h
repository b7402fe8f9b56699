#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// Texts as libraries for bytes want them.

inline const uint8_t* Bytes(std::string_view text) { return reinterpret_cast<const uint8_t*>(text.data()); }
inline uint8_t* Bytes(std::string& text) { return reinterpret_cast<uint8_t*>(text.data()); }

}  // namespace engine
