#pragma once

#include <string>
#include <string_view>

namespace engine {

// Signatures by Ed25519. Keys have 32 bytes, signatures 64.

/// Whether these bytes were signed with the secret key that belongs to this public one. Keys and signatures
/// of another size give false.
bool IsSigned(std::string_view bytes, std::string_view signature, std::string_view publicKey);

/// Makes a secret key, which nobody can guess.
std::string NewSigningKey();
/// The public key that belongs to a secret one.
std::string PublicKeyOf(std::string_view secretKey);
std::string Sign(std::string_view bytes, std::string_view secretKey);

}  // namespace engine
