#include "engine/system/Signature.h"

#include <nettle/eddsa.h>

namespace engine {
namespace {

const uint8_t* Bytes(std::string_view text) { return reinterpret_cast<const uint8_t*>(text.data()); }

}  // namespace

bool IsSigned(std::string_view bytes, std::string_view signature, std::string_view publicKey) {
    return publicKey.size() == ED25519_KEY_SIZE && signature.size() == ED25519_SIGNATURE_SIZE &&
           ed25519_sha512_verify(Bytes(publicKey), bytes.size(), Bytes(bytes), Bytes(signature));
}

}  // namespace engine
