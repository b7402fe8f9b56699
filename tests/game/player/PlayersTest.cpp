#include "localserver/player/Players.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "tests/game/TestFolders.h"

using namespace engine;

TEST(PlayersTest, FilesCanBeChangedByHandWhileTheServerRuns) {
    const TestFolders folders;
    const Engine engine;
    const std::string folder = folders.root + "/players", file = folder + "/ana.json";
    const auto exists = [&](int id) { return Players(folder).Find(id) != nullptr; };
    EXPECT_FALSE(exists(7));
    Files::Write(file, R"({"profile": {"id": 7}})");
    EXPECT_TRUE(exists(7));
    Files::Write(file, R"({"profile": {"id": 8}})");
    EXPECT_FALSE(exists(7));
    EXPECT_TRUE(exists(8));
    Files::Write(file, R"({"profile": {)");
    Files::Write(folder + "/ben.json", R"({"profile": {"id": 9}})");
    EXPECT_TRUE(exists(9)) << "whatever is wrong with another file";
    EXPECT_FALSE(exists(8)) << "nobody who asks for him gets an error";
    Files::Delete(folder);
    EXPECT_FALSE(exists(9));
    Files::Write(file, R"({"profile": {"id": 7}})");
    EXPECT_TRUE(exists(7));
}
