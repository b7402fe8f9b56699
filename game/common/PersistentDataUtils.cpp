/*
 * Finds and writes files below the persistent folder by relative path, and reports failure as an
 * empty text or false.
 */
#include "game/common/PersistentDataUtils.h"

#include "engine/core/Log.h"
#include "engine/system/Files.h"

using namespace engine;

Text PersistentDataUtils::PersistentDataPath() { return Files::PersistentFolder(); }

Text PersistentDataUtils::GetPersistentFile(std::string_view relativePath) {
    // An empty path would leave the folder itself to be checked, which is no file to return.
    if (relativePath.empty()) return {};
    const Text path = PersistentDataPath() + "/" + relativePath;
    return Files::Exists(path) ? path : Text();
}

bool PersistentDataUtils::SaveData(std::string_view relativePath, std::string_view data) {
    const Text path = PersistentDataPath() + "/" + relativePath;
    if (Contain([&] { Files::Write(path, data); })) return true;
    Log::Warning("couldn't save data to: " + path);
    return false;
}
