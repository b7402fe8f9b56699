/*
 * Passes strings of raw bytes to nettle's Ed25519 functions. A secret key is plain random bytes,
 * and the public key is computed from it whenever it is needed, also within Sign.
 */
#include "engine/system/Signature.h"

#include <nettle/eddsa.h>
#include <unistd.h>

#include "engine/core/Error.h"
#include "engine/system/RawBytes.h"

namespace engine {

bool IsSigned(std::string_view bytes, std::string_view signature, std::string_view publicKey) {
    // The sizes are compared first, because nettle gets bare pointers and would read beyond a
    // shorter text.
    return publicKey.size() == ED25519_KEY_SIZE && signature.size() == ED25519_SIGNATURE_SIZE &&
           ed25519_sha512_verify(Bytes(publicKey), bytes.size(), Bytes(bytes), Bytes(signature));
}

std::string NewSigningKey() {
    std::string key(ED25519_KEY_SIZE, '\0');
    if (getentropy(key.data(), key.size()) != 0) throw Error("the system has no random numbers");
    return key;
}

std::string PublicKeyOf(std::string_view secretKey) {
    if (secretKey.size() != ED25519_KEY_SIZE) throw Error("this is no key for signatures");
    std::string key(ED25519_KEY_SIZE, '\0');
    ed25519_sha512_public_key(Bytes(key), Bytes(secretKey));
    return key;
}

std::string Sign(std::string_view bytes, std::string_view secretKey) {
    std::string signature(ED25519_SIGNATURE_SIZE, '\0');
    // PublicKeyOf also checks the secret key's size, and throws before nettle reads it.
    ed25519_sha512_sign(Bytes(PublicKeyOf(secretKey)), Bytes(secretKey), bytes.size(), Bytes(bytes),
                        Bytes(signature));
    return signature;
}

}  // namespace engine
