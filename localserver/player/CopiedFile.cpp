/*
 * Keeps two files with the same content, and reads the second when the first can't be parsed.
 * Write finishes one before it begins the other, so an interrupted write leaves at least one of
 * them whole.
 */
#include "localserver/player/CopiedFile.h"

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/system/Files.h"

using namespace engine;

namespace {

std::string CopyOf(const std::string& path) { return path + ".copy"; }

}  // namespace

Json CopiedFile::Read(const std::string& path) {
    const std::string text = Files::Read(path).value_or("");
    try {
        return Json::ParseObject(text, path);
    } catch (const Error& damage) {
        const auto copy = Files::Read(CopyOf(path));
        if (!copy) throw;
        // The copy is parsed before anything is written, so when it is damaged too, both files
        // stay as they are.
        Json content = Json::ParseObject(*copy, CopyOf(path));
        Log::Error(std::string(damage.what()) + ". It is kept as .damaged, and its copy takes its place");
        Contain([&] {
            Files::WriteSecret(path + ".damaged", text);
            Files::WriteSecret(path, *copy);
        });
        return content;
    }
}

void CopiedFile::Write(const std::string& path, std::string_view content) {
    Files::WriteSecret(path, content);
    Files::WriteSecret(CopyOf(path), content);
}

void CopiedFile::Delete(const std::string& path) {
    Files::Delete(path);
    Files::Delete(CopyOf(path));
}
