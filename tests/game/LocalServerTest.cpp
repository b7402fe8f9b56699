#include <fcntl.h>
#include <gmock/gmock.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>

#include <ctime>

#include "engine/core/Error.h"
#include "engine/data/DateTime.h"
#include "tests/game/TestFolders.h"

using namespace engine;
using testing::HasSubstr;

namespace {

/// A program of this build that runs beside the test, with what it says.
class Program {
public:
    explicit Program(std::vector<std::string> words) {
        words[0] = Files::InstalledFolder() + "/" + words[0];
        std::vector<char*> arguments;
        for (auto& word : words) arguments.push_back(word.data());
        arguments.push_back(nullptr);
        int ends[2];
        if (pipe2(ends, O_CLOEXEC) != 0) throw Error("no pipe");
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
        posix_spawn(&_id, arguments[0], &actions, nullptr, arguments.data(), environ);
        posix_spawn_file_actions_destroy(&actions);
        close(ends[1]);
        _said = fdopen(ends[0], "r");
    }
    ~Program() {
        kill(_id, SIGTERM);
        waitpid(_id, nullptr, 0);
        fclose(_said);
    }

    std::string NextLine() {
        char line[1000] = "";
        return fgets(line, sizeof line, _said) ? line : "";
    }
    std::string LastLine() {
        std::string last;
        for (std::string line = NextLine(); !line.empty(); line = NextLine()) last = line;
        return last;
    }

private:
    pid_t _id = 0;
    FILE* _said;
};

struct LocalServerTest : testing::Test {
    TestFolders folders;
    const std::string players = folders.root + "/players";
    Program server{{"local_server", "--port", "0", "--players", players}};
    std::string address = server.NextLine();

    LocalServerTest() { address.pop_back(); }

    /// What the player has at the end: his name, experience, gold and diamonds, and the level of his plane.
    std::string Play(const std::string& device, std::vector<std::string> requests) {
        std::vector<std::string> words{"player", folders.root + "/" + device, address};
        words.insert(words.end(), requests.begin(), requests.end());
        return Program(words).LastLine();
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
