#pragma once

#include <unistd.h>

#include <filesystem>

#include "engine/system/Files.h"
#include "engine/system/Preferences.h"

/// Gives a test program folders of its own, so that it does not use the player's files and settings, nor
/// those of another one.
class TestFolders {
public:
    TestFolders() {
        engine::Files::SetFolders(root + "/data", _installed, root + "/temporary");
        engine::Preferences::Reload();
    }
    ~TestFolders() {
        engine::Files::Delete(root);
        engine::Files::SetFolders(_persistent, _installed, _temporary);
        engine::Preferences::Reload();
    }

    const std::string root =
        std::filesystem::temp_directory_path() / ("game_test_" + std::to_string(getpid()));

private:
    const std::string _persistent = engine::Files::PersistentFolder();
    const std::string _installed = engine::Files::InstalledFolder();
    const std::string _temporary = engine::Files::TemporaryFolder();
};
