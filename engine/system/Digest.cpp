#include "engine/system/Digest.h"

#include <nettle/base64.h>
#include <nettle/cbc.h>
#include <nettle/des.h>
#include <nettle/md5.h>
#include <nettle/sha1.h>

#include <charconv>

#include "engine/core/Error.h"

namespace engine {
namespace {

const uint8_t* Bytes(std::string_view text) { return reinterpret_cast<const uint8_t*>(text.data()); }
uint8_t* Bytes(std::string& text) { return reinterpret_cast<uint8_t*>(text.data()); }

template <auto Run>
std::string RunDes(std::string_view bytes, std::string_view key, std::string_view start) {
    if (key.size() != DES_KEY_SIZE || start.size() != DES_BLOCK_SIZE)
        throw Error("key and start need 8 bytes");
    des_ctx context;
    des_set_key(&context, Bytes(key));  // weak keys work all the same
    std::string chain(start), result(bytes.size(), '\0');
    Run(&context, Bytes(chain), bytes.size(), Bytes(result), Bytes(bytes));
    return result;
}

void Encrypt(const des_ctx* context, uint8_t* chain, size_t size, uint8_t* to, const uint8_t* from) {
    cbc_encrypt(context, reinterpret_cast<nettle_cipher_func*>(des_encrypt), DES_BLOCK_SIZE, chain, size, to,
                from);
}
void Decrypt(const des_ctx* context, uint8_t* chain, size_t size, uint8_t* to, const uint8_t* from) {
    cbc_decrypt(context, reinterpret_cast<nettle_cipher_func*>(des_decrypt), DES_BLOCK_SIZE, chain, size, to,
                from);
}

}  // namespace

std::string Md5(std::string_view bytes) {
    md5_ctx context;
    md5_init(&context);
    md5_update(&context, bytes.size(), Bytes(bytes));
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

std::string ToHex(std::string_view bytes) {
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    for (const char byte : bytes) {
        text += digits[static_cast<uint8_t>(byte) >> 4];
        text += digits[byte & 15];
    }
    return text;
}

std::string FromHex(std::string_view digits) {
    std::string bytes;
    for (size_t at = 0; at < digits.size(); at += 2) {
        uint8_t byte = 0;
        const char* end = digits.data() + at + 2;
        if (at + 2 > digits.size() || std::from_chars(end - 2, end, byte, 16).ptr != end)
            throw Error("this is no hexadecimal text");
        bytes += static_cast<char>(byte);
    }
    return bytes;
}

std::string ToBase64(std::string_view bytes) {
    std::string text(BASE64_ENCODE_RAW_LENGTH(bytes.size()), '\0');
    base64_encode_raw(text.data(), bytes.size(), Bytes(bytes));
    return text;
}

std::string FromBase64(std::string_view text) {
    base64_decode_ctx context;
    base64_decode_init(&context);
    std::string bytes(BASE64_DECODE_LENGTH(text.size()), '\0');
    size_t size = bytes.size();
    if (!base64_decode_update(&context, &size, Bytes(bytes), text.size(), text.data()) ||
        !base64_decode_final(&context))
        throw Error("this is no Base64 text");
    bytes.resize(size);
    return bytes;
}

std::string EncryptDes(std::string_view bytes, std::string_view key, std::string_view start) {
    const size_t missing = DES_BLOCK_SIZE - bytes.size() % DES_BLOCK_SIZE;
    return RunDes<Encrypt>(std::string(bytes).append(missing, static_cast<char>(missing)), key, start);
}

std::string DecryptDes(std::string_view bytes, std::string_view key, std::string_view start) {
    if (bytes.empty() || bytes.size() % DES_BLOCK_SIZE) throw Error("the enciphered text is damaged");
    std::string plain = RunDes<Decrypt>(bytes, key, start);
    const size_t padding = static_cast<uint8_t>(plain.back());
    if (padding == 0 || padding > DES_BLOCK_SIZE ||
        plain.find_last_not_of(plain.back()) + padding >= plain.size() + (plain.size() == padding ? 1 : 0))
        throw Error("the enciphered text is damaged, or its key is another one");
    plain.resize(plain.size() - padding);
    return plain;
}

}  // namespace engine
