#pragma once

#include <string_view>

namespace engine {

/// Whether whoever has the secret key to this public one has signed just these bytes (Ed25519). A public key
/// has 32 bytes, a signature 64; with others nothing is signed.
bool IsSigned(std::string_view bytes, std::string_view signature, std::string_view publicKey);

}  // namespace engine
