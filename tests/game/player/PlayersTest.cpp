/*
 * Checks how the local server reads players and teams from JSON files in a folder, and which file
 * counts when some are damaged, edited by hand or copied. The tests write, cut, rename and delete
 * files themselves and then build a new Players to see what it makes of the folder. LogNotes
 * collects the log where the number of complaints matters.
 */
#include "localserver/player/Players.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/data/Format.h"
#include "engine/scene/Time.h"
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
    // Both an empty file and one cut after 20 characters have to come back as they were at the
    // last Save. The two errors are one for the player and one for his team.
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
    // Builds a new Players for each question, so the answer comes from the files of that moment.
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

TEST(PlayersTest, ACopyBesideAFileTakesNobodysPlace) {
    const TestFolders folders;
    const Engine engine;
    const std::string folder = folders.root + "/players", ana = folder + "/ana.json";
    // Hours count from now, so -2 is a deed 7,200,000 milliseconds ago. The doubled braces are how
    // Format writes a single one.
    const auto deedAt = [](double hours) {
        const double time = static_cast<double>(Time::UtcMilliseconds()) + hours * 3600'000;
        return Format(R"({{"profile": {{"id": 7}}, "devices": ["ana"], "lastDeed": {0:F0}}})", time).Str();
    };
    const auto counts = [&] { return Players(folder).Find(7)->UserId(); };
    std::vector<std::string> warnings;
    const LogNotes listener{warnings, LogNotes::Complaints};
    Files::Write(folder + "/a copy.json", deedAt(-2));
    Files::Write(ana, deedAt(-2));
    EXPECT_EQ(counts(), "ana") << "as the name of his device";
    // Neither an older deed nor one 9000 hours in the future takes the place of ana.json. The
    // three copies give one warning each.
    Files::Write(folder + "/ana_old.json", deedAt(-3));
    Files::Write(folder + "/ana_ahead.json", deedAt(9000));
    EXPECT_EQ(counts(), "ana");
    EXPECT_EQ(Players(folder).Standings().size(), 1u);
    EXPECT_THAT(warnings, testing::SizeIs(3));
    Files::Write(ana, deedAt(-1));
    EXPECT_EQ(counts(), "ana");
    EXPECT_THAT(warnings, testing::SizeIs(3)) << "the log names each once";
    // No file bears the device's name any more, so the latest deed decides: first ben.json, an
    // hour old, then "a copy" with two hours before ana_old with three. The deed in the future
    // still does not count.
    Files::Rename(ana, folder + "/ben.json");
    EXPECT_EQ(counts(), "ben");
    Files::Delete(folder + "/ben.json");
    EXPECT_EQ(counts(), "a copy");
    EXPECT_EQ(Players(folder).Standings().size(), 1u);
}

TEST(PlayersTest, ACopyOfATeamDoesNotBringItBack) {
    const TestFolders folders;
    const Engine engine;
    Files::Write(folders.root + "/ana.json", R"({"profile": {"id": 7}})");
    Players players(folders.root);
    const int id = players.CreateTeam(7, 0).id;
    players.Save();
    const std::string file = folders.root + "/" + TeamList::FileOf(id), old = *Files::Read(file);
    players.FindTeam(id)->name = "Now";
    players.Save();
    // All three hold the team under its former name. Only the file named exactly after the id
    // counts, so 0 before it or _old behind it makes a copy.
    for (const std::string& name : {"0" + std::to_string(id), std::to_string(id) + "_old", std::string("8")})
        Files::Write(folders.root + "/teams/" + name + ".json", old);
    EXPECT_EQ(Players(folders.root).FindTeam(id)->name, "Now");
    EXPECT_EQ(Players(folders.root).TeamIdOf(7), id);
    // With the team's own file gone the team is gone, although three copies still lie in the
    // folder.
    Files::Delete(file);
    EXPECT_FALSE(Players(folders.root).FindTeam(id));
}
