#pragma once

#include <fcntl.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstring>
#include <string>
#include <vector>

#include "engine/core/Error.h"
#include "engine/system/Files.h"

/// Runs another program of this build beside the test, and reads its output.
class Program {
public:
    explicit Program(std::vector<std::string> words) {
        words[0] = engine::Files::InstalledFolder() + "/" + words[0];
        std::vector<char*> arguments;
        for (auto& word : words) arguments.push_back(word.data());
        arguments.push_back(nullptr);
        int ends[2];
        if (pipe2(ends, O_CLOEXEC) != 0) throw engine::Error("no pipe");
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
        posix_spawn(&_id, arguments[0], &actions, nullptr, arguments.data(), environ);
        posix_spawn_file_actions_destroy(&actions);
        close(ends[1]);
        _said = fdopen(ends[0], "r");
    }
    /// Ends it at once, whatever it is doing.
    void Kill() const { kill(_id, SIGKILL); }
    ~Program() {
        kill(_id, SIGTERM);
        waitpid(_id, nullptr, 0);
        fclose(_said);
    }

    /// The next line of its output; empty at the end.
    std::string NextLine() {
        char line[1000] = "";
        if (fgets(line, sizeof line, _said)) line[strlen(line) - 1] = '\0';
        return line;
    }
    std::vector<std::string> AllLines() {
        std::vector<std::string> lines;
        for (std::string line = NextLine(); !line.empty(); line = NextLine()) lines.push_back(line);
        return lines;
    }

private:
    pid_t _id = 0;
    FILE* _said;
};
