/*
 * Puts all changes into one journal on the disk before the first file is touched, and deletes it
 * after the last. A journal that is still there when the server starts again means that some files
 * may lack their change, so Finish applies them all once more. That is possible because each
 * change holds a file's whole content, not a difference.
 */
#include "localserver/player/Journal.h"

#include <future>
#include <vector>

#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/system/Files.h"
#include "localserver/player/CopiedFile.h"

using namespace engine;

namespace {

std::string FileIn(const std::string& folder) { return folder + "/changes.journal"; }

/// Changes all files at the same time, since each has to wait for the disk.
void Apply(const std::string& folder, const Journal::Changes& changes) {
    const auto apply = [&](const Journal::Changes::value_type& change) {
        const std::string path = folder + "/" + change.first;
        change.second.IsNone() ? CopiedFile::Delete(path) : CopiedFile::Write(path, change.second);
    };
    std::vector<std::future<void>> files;
    for (const auto& change : changes)
        files.push_back(std::async(std::launch::async, [&] { apply(change); }));
    // This waits for a file and throws what its change has thrown. The journal is then not
    // deleted, so Finish can try again.
    for (auto& file : files) file.get();
}

}  // namespace

void Journal::Write(const std::string& folder, const Changes& changes) {
    // A single file can't be out of step with others, so it needs no journal.
    if (changes.size() < 2) return Apply(folder, changes);
    Json::Object journal;
    for (const auto& [path, content] : changes) journal.push_back({path, content});
    Files::WriteSecret(FileIn(folder), Json(std::move(journal)).Write());
    Apply(folder, changes);
    Files::Delete(FileIn(folder));
}

void Journal::Finish(const std::string& folder) {
    const std::string path = FileIn(folder);
    const auto text = Files::Read(path);
    if (!text) return;
    Changes changes;
    const auto read = [&] {
        const Json journal = Json::ParseObject(*text, path);
        for (const auto& [file, content] : journal.Members()) changes[file] = content.ToText();
    };
    if (!Contain(read)) {
        Log::Error("the players' files stay as they are, and " + path + ".damaged keeps the rest");
        return Files::Rename(path, path + ".damaged");
    }
    // This is outside of Contain: a failure here is no damage to the journal, which has to stay
    // for another attempt.
    Apply(folder, changes);
    Files::Delete(path);
}
