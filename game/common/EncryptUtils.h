#pragma once

#include "engine/core/Text.h"

/// Digests in hexadecimal digits, as the servers expect them.
class EncryptUtils {
public:
    static engine::Text Md5(std::string_view strToEncrypt);
    /// The middle half of the MD5 digest. For scripts.
    static engine::Text Md516L(std::string_view strToEncrypt);
    /// The SHA-1 digest, in upper case.
    static engine::Text Sha1(std::string_view strToEncrypt);
};
