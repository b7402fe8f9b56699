#pragma once

#include "engine/core/Text.h"

/// Encrypts some settings and files in the form in which they are stored. It keeps no secret: the keys are in
/// the program.
class DESEncryption {
public:
    // These turn texts into hexadecimal digits, and back. Empty texts stay empty. A text that can't be
    // decrypted is an error.
    static engine::Text Encrypt(const engine::Text& data, std::string_view key);
    static engine::Text Decrypt(const engine::Text& data, std::string_view key);

    static std::string EncryptBytes(std::string_view data, std::string_view key);
    static std::string DecryptBytes(std::string_view data, std::string_view key);
};
