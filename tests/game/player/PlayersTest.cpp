#include "localserver/player/Players.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "localserver/social/TeamList.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/TestFolders.h"

using namespace engine;

TEST(PlayersTest, ADamagedFileIsAsItWasLast) {
    const TestFolders folders;
    const Engine engine;
    int teamId = 0;
    {
        Players players(folders.root);
        Files::Write(folders.root + "/ana.json", R"({"profile": {"id": 7}})");
        players.Find(7)->SetName("Ana");
        teamId = players.CreateTeam(7, 0).id;
        players.Save();
    }
    const std::string player = folders.root + "/ana.json",
                      team = folders.root + "/" + TeamList::FileOf(teamId);
    for (const size_t left : {size_t{0}, size_t{20}}) {
        std::vector<std::string> errors;
        const LogNotes listener{errors, LogNotes::Errors};
        for (const std::string& file : {player, team}) Files::Write(file, Files::Read(file)->substr(0, left));
        Players players(folders.root);
        ASSERT_TRUE(players.Find(7));
        EXPECT_EQ(players.Find(7)->Name(), "Ana");
        EXPECT_EQ(players.TeamIdOf(7), teamId);
        EXPECT_THAT(errors, testing::SizeIs(2)) << "the log tells of each once";
    }
}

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
