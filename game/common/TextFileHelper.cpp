/*
 * Reads whole files into UTF-8 text and writes texts back, turning a failed write into log entries
 * and false. The functions that ignore the suffix first settle on a path that exists and then
 * share the plain reading.
 */
#include "game/common/TextFileHelper.h"

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/data/Utf.h"
#include "engine/system/Files.h"

using namespace engine;

namespace {

/// The path with the first of the endings for which there is a file; none when there is no such file.
Text WithSuffix(const std::string& filePath) {
    for (const char* suffix : {".txt", ".xml", ".json", ""})
        if (Files::Exists(filePath + suffix)) return filePath + suffix;
    return {};
}

// highByte is the place of the high byte within each pair: 1 for little endian, 0 for big endian.
// The bytes 41 00 with highByte 1 give the unit 0x0041. An odd last byte is dropped.
std::string FromUtf16Bytes(std::string_view bytes, int highByte) {
    std::u16string units;
    for (size_t i = 0; i + 1 < bytes.size(); i += 2) {
        const auto high = static_cast<uint8_t>(bytes[i + highByte]);
        const auto low = static_cast<uint8_t>(bytes[i + 1 - highByte]);
        units += static_cast<char16_t>(high << 8 | low);
    }
    return FromUtf16(units);
}

/// Reads the text as UTF-8, unless the file begins with the mark of another encoding.
std::string Decode(std::string_view bytes) {
    // The mark is cut off in each case, so it doesn't become the first character of the text.
    if (bytes.starts_with("\xEF\xBB\xBF")) return std::string(bytes.substr(3));
    if (bytes.starts_with("\xFF\xFE")) return FromUtf16Bytes(bytes.substr(2), 1);
    if (bytes.starts_with("\xFE\xFF")) return FromUtf16Bytes(bytes.substr(2), 0);
    return std::string(bytes);
}

}  // namespace

bool TextFileHelper::SaveTextToFile(const std::string& filePath, std::string_view text) {
    try {
        Files::Write(filePath, text);
        return true;
    } catch (const Error& error) {
        Log::Info(error.what());
        Log::Error("SaveTextToFile ERROR:" + filePath);
        return false;
    }
}

Text TextFileHelper::ReadTextFromFile(const std::string& filePath) {
    if (!Files::Exists(filePath)) return SaveTextToFile(filePath, "") ? "" : Text();
    const auto bytes = Files::Read(filePath);
    if (bytes) return Decode(*bytes);
    Log::Error("ReadTextToFile ERROR:" + filePath);
    return {};
}

Text TextFileHelper::ReadTextFromFileIgnoreSuffix(const std::string& filePath) {
    const Text found = WithSuffix(filePath);
    // Returning early matters: ReadTextFromFile would create the missing file.
    return found.IsNone() ? found : ReadTextFromFile(found);
}

bool TextFileHelper::IsFileExist(const std::string& filePath) { return Files::Exists(filePath); }
bool TextFileHelper::IsFileExistIgnoreSuffix(const std::string& filePath) {
    return !WithSuffix(filePath).IsNone();
}
