#pragma once

#include "engine/core/Text.h"

/// Digests of files, as hexadecimal digits in upper case. The digest of a missing file is empty.
class FileHashUtils {
public:
    enum class HashMethod { SHA1, MD5 };

    static engine::Text MD5File(const engine::Text& fileName) { return HashFile(fileName, HashMethod::MD5); }
    static engine::Text SHA1File(const engine::Text& fileName) {
        return HashFile(fileName, HashMethod::SHA1);
    }
    static engine::Text HashFile(const engine::Text& fileName, HashMethod hashMethod);
    static engine::Text HashData(std::string_view data, HashMethod hashMethod);
    /// Whether two digests are the same. Services write them in upper or lower case.
    static bool IsSame(std::string_view hash, std::string_view other);
};
