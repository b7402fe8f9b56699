#pragma once

#include "engine/core/Text.h"

/// Compresses long texts of the chat for their way over the network.
class StringCompress {
public:
    /// The text; none when it is damaged or grows too large, since anybody may have sent it.
    static engine::Text DecompressString(std::string_view zippedString);
    /// The data. Here it is an error when it is damaged or grows too large.
    static std::string Decompress(std::string_view zippedData);
};
