#pragma once

#include <gmock/gmock.h>
#include <unistd.h>

#include "engine/system/Files.h"
#include "engine/system/Preferences.h"

/// Gives a test folders of its own, so that it does not use the player's files and settings.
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

    const std::string root = testing::TempDir() + "game_test_" + std::to_string(getpid());

private:
    const std::string _persistent = engine::Files::PersistentFolder();
    const std::string _installed = engine::Files::InstalledFolder();
    const std::string _temporary = engine::Files::TemporaryFolder();
};
