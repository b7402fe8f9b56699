/*
 * Enciphers and deciphers strings with DES in CBC mode. Both directions go through RunDes, which
 * checks the key and start value, prepares the context and runs the function given as its template
 * argument. EncryptDes pads the text before that, and DecryptDes checks and removes the padding
 * after it.
 */
#include "engine/system/Cipher.h"

#include <nettle/cbc.h>
#include <nettle/des.h>

#include "engine/core/Error.h"
#include "engine/system/RawBytes.h"

namespace engine {
namespace {

template <auto Run>
std::string RunDes(std::string_view bytes, std::string_view key, std::string_view start) {
    if (key.size() != DES_KEY_SIZE || start.size() != DES_BLOCK_SIZE)
        throw Error("the key and the start value need 8 bytes each");
    des_ctx context;
    des_set_key(&context, Bytes(key));  // it reports weak keys, which are allowed here
    // CBC overwrites the chain with the last enciphered block, so it works on a copy of the start
    // value.
    std::string chain(start), result(bytes.size(), '\0');
    Run(&context, Bytes(chain), bytes.size(), Bytes(result), Bytes(bytes));
    return result;
}

// The cast is needed because nettle's CBC functions take a cipher with an untyped context, while
// des_encrypt wants a des_ctx.
void Encrypt(const des_ctx* context, uint8_t* chain, size_t size, uint8_t* to, const uint8_t* from) {
    cbc_encrypt(context, reinterpret_cast<nettle_cipher_func*>(des_encrypt), DES_BLOCK_SIZE, chain, size, to,
                from);
}
void Decrypt(const des_ctx* context, uint8_t* chain, size_t size, uint8_t* to, const uint8_t* from) {
    cbc_decrypt(context, reinterpret_cast<nettle_cipher_func*>(des_decrypt), DES_BLOCK_SIZE, chain, size, to,
                from);
}

}  // namespace

std::string EncryptDes(std::string_view bytes, std::string_view key, std::string_view start) {
    // There is always padding, from 1 to 8 bytes: 5 bytes get three of value 3, and 8 bytes get a
    // whole block of value 8. Without that block, a text that ends in such bytes would lose them
    // in DecryptDes.
    const size_t missing = DES_BLOCK_SIZE - bytes.size() % DES_BLOCK_SIZE;
    return RunDes<Encrypt>(std::string(bytes).append(missing, static_cast<char>(missing)), key, start);
}

std::string DecryptDes(std::string_view bytes, std::string_view key, std::string_view start) {
    // Enciphered text has at least one block, because of the padding. The check also keeps back()
    // below from meeting an empty string.
    if (bytes.empty() || bytes.size() % DES_BLOCK_SIZE) throw Error("the enciphered text is damaged");
    std::string plain = RunDes<Decrypt>(bytes, key, start);
    const size_t padding = static_cast<uint8_t>(plain.back());
    // Every padding byte must repeat the count: an end of 03 03 03 is accepted, but 07 03 03 is
    // not.
    if (padding == 0 || padding > DES_BLOCK_SIZE ||
        plain.find_first_not_of(plain.back(), plain.size() - padding) != plain.npos)
        throw Error("the enciphered text is damaged, or its key is another one");
    plain.resize(plain.size() - padding);
    return plain;
}

}  // namespace engine
