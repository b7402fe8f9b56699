#pragma once

#include "engine/core/Text.h"

/// The form in which some settings and files are stored. It keeps no secret: the keys are in the program.
class DESEncryption {
public:
    // Texts are stored as hexadecimal digits; empty ones stay as they are. What cannot be read is an error.
    static engine::Text Encrypt(const engine::Text& data, std::string_view key);
    static engine::Text Decrypt(const engine::Text& data, std::string_view key);

    static std::string EncryptBytes(std::string_view data, std::string_view key);
    static std::string DecryptBytes(std::string_view data, std::string_view key);
};
