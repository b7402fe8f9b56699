/*
 * Computes digests and signatures with nettle. Each function feeds all bytes into a fresh context
 * and returns the raw digest, so calls share no state. IsSameSecret builds on Sha1 to compare two
 * secrets.
 */
#include "engine/system/Digest.h"

#include <nettle/hmac.h>
#include <nettle/md5.h>
#include <nettle/memops.h>
#include <nettle/sha1.h>

#include "engine/system/RawBytes.h"

namespace engine {

std::string Md5(std::string_view bytes) {
    md5_ctx context;
    md5_init(&context);
    md5_update(&context, bytes.size(), Bytes(bytes));
    // The string gets its full size first, since nettle writes through a plain pointer and cannot
    // make it grow.
    std::string digest(MD5_DIGEST_SIZE, '\0');
    md5_digest(&context, digest.size(), Bytes(digest));
    return digest;
}

std::string Sha1(std::string_view bytes) {
    sha1_ctx context;
    sha1_init(&context);
    sha1_update(&context, bytes.size(), Bytes(bytes));
    std::string digest(SHA1_DIGEST_SIZE, '\0');
    sha1_digest(&context, digest.size(), Bytes(digest));
    return digest;
}

// The secret may have any length: HMAC hashes one of more than 64 bytes first, and fills up a
// shorter one with zeros.
std::string Hmac(std::string_view secret, std::string_view bytes) {
    hmac_sha256_ctx context;
    hmac_sha256_set_key(&context, secret.size(), Bytes(secret));
    hmac_sha256_update(&context, bytes.size(), Bytes(bytes));
    std::string digest(SHA256_DIGEST_SIZE, '\0');
    hmac_sha256_digest(&context, digest.size(), Bytes(digest));
    return digest;
}

/// It compares the digests, which have the same length whatever was given.
bool IsSameSecret(std::string_view given, std::string_view secret) {
    // memeql_sec goes through all 20 bytes even after a difference, which memcmp need not do. Both
    // digests are temporaries that live until the comparison is done.
    return memeql_sec(Sha1(given).data(), Sha1(secret).data(), SHA1_DIGEST_SIZE);
}

}  // namespace engine
