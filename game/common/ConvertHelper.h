#pragma once

#include <bitset>
#include <string>
#include <string_view>

/// Turns bytes into texts of 0 and 1, and back. For scripts.
class ConvertHelper {
public:
    static std::string ByteArrayToBinString(std::string_view bytes) {
        std::string binStr;
        for (const char byte : bytes) binStr += std::bitset<8>(static_cast<uint8_t>(byte)).to_string();
        return binStr;
    }
    /// Reads such a text. Other characters are an error.
    static std::string BinStringByteArray(std::string_view binStr) {
        std::string bytes;
        for (; binStr.size() >= 8; binStr.remove_prefix(8))
            bytes += static_cast<char>(std::bitset<8>(binStr.data(), 8).to_ulong());
        return bytes;
    }
};
