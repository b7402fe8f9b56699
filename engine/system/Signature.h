#pragma once

#include <string_view>

namespace engine {

/// Whether these bytes were signed with the secret key that belongs to this public one (Ed25519). A public
/// key has 32 bytes and a signature 64; otherwise the answer is false.
bool IsSigned(std::string_view bytes, std::string_view signature, std::string_view publicKey);

}  // namespace engine
