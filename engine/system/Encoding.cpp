/*
 * Turns bytes into text for hexadecimal, Base64 and addresses, and the first two back again. The
 * functions keep no state, and the decoders throw an Error instead of returning a part of the
 * result. ToUrl uses ToHex for the characters it has to escape.
 */
#include "engine/system/Encoding.h"

#include <nettle/base64.h>

#include <charconv>

#include "engine/core/Error.h"
#include "engine/system/RawBytes.h"

namespace engine {

std::string ToHex(std::string_view bytes) {
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    for (const char byte : bytes) {
        // A char may be negative, and shifting it would give a negative index, hence the cast. The
        // byte E9 gives 14 and 9, so "e9".
        text += digits[static_cast<uint8_t>(byte) >> 4];
        text += digits[byte & 15];
    }
    return text;
}

std::string FromHex(std::string_view digits) {
    const Error damaged("this is no hexadecimal text");
    if (digits.size() % 2) throw damaged;
    std::string bytes;
    for (const char* at = digits.data(); bytes.size() < digits.size() / 2; at += 2) {
        uint8_t byte = 0;
        // Both digits must have been used: for "4g" the parser stops at the "g", and for "0x" at
        // the "x".
        if (std::from_chars(at, at + 2, byte, 16).ptr != at + 2) throw damaged;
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
    // This is the most that the text can hold; the decoder then sets the real size. "TQ==" gets
    // room for 3 bytes and yields 1.
    std::string bytes(BASE64_DECODE_LENGTH(text.size()), '\0');
    size_t size = bytes.size();
    // The first call refuses foreign characters, and the second a text that breaks off within a
    // group.
    if (!base64_decode_update(&context, &size, Bytes(bytes), text.size(), text.data()) ||
        !base64_decode_final(&context))
        throw Error("this is no Base64 text");
    bytes.resize(size);
    return bytes;
}

std::string ToUrl(std::string_view value) {
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    std::string text;
    for (const char byte : value) {
        // This works byte by byte, so a character of several bytes in UTF-8 becomes several
        // escapes: "é" turns into "%c3%a9".
        if (plain.find(byte) != plain.npos)
            text += byte;
        else
            text += "%" + ToHex({&byte, 1});
    }
    return text;
}

}  // namespace engine
