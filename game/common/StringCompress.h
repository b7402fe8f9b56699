#pragma once

#include "engine/core/Text.h"

/// Long texts of the chat travel compressed.
class StringCompress {
public:
    /// None when it is damaged or grows too large: anybody may have sent it.
    static engine::Text DecompressString(std::string_view zippedString);
    /// One that is damaged or grows too large is an error here.
    static std::string Decompress(std::string_view zippedData);
};
