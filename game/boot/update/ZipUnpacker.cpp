/*
 * Unpacks a zip archive by letting ReadZip walk through the entries and writing each to the target
 * folder as it comes.
 */
#include "game/boot/update/ZipUnpacker.h"

#include <filesystem>

#include "engine/core/Error.h"
#include "engine/data/Texts.h"
#include "engine/system/Compression.h"
#include "engine/system/Files.h"
#include "game/boot/update/PathUtils.h"

using namespace engine;

namespace {

constexpr size_t LargestContent = 1 << 30;

void Unpack(const ZipEntry& entry, const Text& folder) {
    const Text path = PathUtils::PathCombine(folder, entry.name);
    if (entry.isFolder)
        Files::MakeFolder(path);
    else if (!Trim(std::filesystem::path(entry.name).filename().string()).empty())
        Files::Write(path, entry.next);
}

}  // namespace

void ZipUnpacker::DecomparessFile(const Text& sourceFile, const Text& destinationDirectory,
                                  const Text& password) {
    if (!Files::Exists(sourceFile)) throw Error("要解压的文件不存在: " + sourceFile);
    // The archive's own folder is the default.
    const Text folder = destinationDirectory.IsEmpty()
                            ? Text(std::filesystem::path(sourceFile.Str()).parent_path().string())
                            : destinationDirectory;
    try {
        ReadZip(sourceFile, password, LargestContent, [&](const ZipEntry& entry) { Unpack(entry, folder); });
    } catch (const std::exception& error) {
        // Whatever fails while reading or writing arrives at the caller as one kind of error, with
        // the cause at its end.
        throw Error(Text("文件解压发生错误: ") + error.what());
    }
}
