/*
 * Undoes Base64 first and gzip second, and turns a failure of either step into a logged warning
 * and a none text.
 */
#include "game/common/StringCompress.h"

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/system/Compression.h"
#include "engine/system/Encoding.h"

using namespace engine;

Text StringCompress::DecompressString(std::string_view zippedString) {
    if (zippedString.empty()) return "";
    try {
        return Decompress(FromBase64(zippedString));
    } catch (const Error& error) {
        Log::Warning(std::string("a compressed text cannot be read: ") + error.what());
        return {};
    }
}

std::string StringCompress::Decompress(std::string_view zippedData) {
    // 1 << 20 is 1,048,576 bytes, which bounds what a small input can unpack to.
    constexpr size_t longest = 1 << 20;
    return Gunzip(zippedData, longest);
}
