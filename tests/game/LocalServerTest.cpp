#include <gmock/gmock.h>

#include <ctime>

#include "engine/data/DateTime.h"
#include "tests/game/Program.h"
#include "tests/game/TestFolders.h"

using namespace engine;
using testing::HasSubstr;

namespace {

struct LocalServerTest : testing::Test {
    TestFolders folders;
    const std::string players = folders.root + "/players";
    Program server{{"local_server", "--port", "0", "--players", players}};
    const std::string address = server.NextLine();

    /// What the player has at the end: his name, experience, gold and diamonds, the level of his plane, and
    /// how many chests he has won. Nothing when he was killed.
    std::string Play(const std::string& device, std::vector<std::string> requests) {
        std::vector<std::string> words{"player", folders.root + "/" + device, address};
        words.insert(words.end(), requests.begin(), requests.end());
        const auto lines = Program(words).AllLines();
        return lines.empty() ? "" : lines.back();
    }
};

}  // namespace

TEST_F(LocalServerTest, ChangesOutliveTheRun) {
    EXPECT_EQ(Play("phone", {"ChangeAlias:Ana", "UpgradePlaneLevel:C01"}), Play("phone", {}));
    EXPECT_THAT(Play("phone", {}), HasSubstr("Ana"));
}

TEST_F(LocalServerTest, TimeGoesOn) {
    Play("phone", {});
    const auto today = DateTime::FromUnix(std::time(nullptr) * 1000).ToText("yyyy-MM-dd");
    EXPECT_THAT(*Files::Read(players + "/phone.json"), HasSubstr("\"CreateAt\": \"" + today.Str()));
}

TEST_F(LocalServerTest, ALostAnswerLosesNothingAndDoublesNothing) {
    // The first change of the name is free, a second one would cost diamonds.
    std::vector<std::string> requests{"UpgradePlaneLevel:C01", "CompleteTutorialStage:ChangeName",
                                      "ChangeAlias:Ana"};
    requests.resize(250, "CompleteTutorialStage:LearnFight");
    const std::string once = Play("phone", requests);
    requests.push_back("killed");
    Play("tablet", requests);
    EXPECT_EQ(Play("tablet", {}), once);
    EXPECT_NE(Play("new", {}), once);
}

TEST_F(LocalServerTest, AWonBattleOutlivesTheGame) {
    const std::string before = Play("new", {}), won = Play("phone", {"WinMission"});
    EXPECT_NE(won, before);
    EXPECT_EQ(Play("phone", {}), won);
    for (const char* end : {"killed", "crashed"}) {
        Play(end, {"WinMission", end});
        EXPECT_EQ(Play(end, {}), won) << end;
        EXPECT_EQ(Play(end, {}), won) << end;
    }
}
