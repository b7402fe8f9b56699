#pragma once

#include <string_view>

namespace engine {

/// Whether the owner of the secret key to this public one has signed just these bytes (Ed25519). A public key
/// has 32 bytes and a signature 64; for any others the answer is false.
bool IsSigned(std::string_view bytes, std::string_view signature, std::string_view publicKey);

}  // namespace engine
