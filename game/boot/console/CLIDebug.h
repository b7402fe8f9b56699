#pragma once

#include "engine/scene/Component.h"
#include "game/boot/console/Job.h"

namespace CLI {

/// A line that was split into words. The first word is the command's name.
struct Command : Job {
    std::vector<engine::Text> Args;

    static Command Parse(const Job& job);
    /// The argument at this index; a missing one is an error.
    const engine::Text& Argument(size_t index) const;
};

/// The debug console: a person or a program elsewhere drives the running game with lines of text, as
/// `nc 127.0.0.1 4567` sends them. It is off unless its setting or the player's preference says otherwise.
class CLIDebug : public engine::Component {
public:
    int Port = 4567;
    engine::Text Eof = "\n";  // ends each line and each answer
    // Other machines can reach the console only when both are set: the address at which it listens, and the
    // key that clients send first. See TcpOptions.
    engine::Text Address;
    engine::Text AccessKey;
    bool LogEnabled = true;
    engine::LogType LogType = engine::LogType::Log;
    bool IsIntranetDebug = false;

    void Start() override;
    void OnDestroyed() override { Uninit(); }

    /// Switches the console on. A second call changes nothing.
    void InitIntranetDebug();
    void Uninit();
    bool Inited() const { return _inited; }  // for scripts
    /// Sets whether the console is on after the next start.
    static void SetIntranetDebug(bool enable);
    /// Switches the console on or off, now and for all later starts. Returns whether it is on.
    static bool ToggleIntranetDebug();

    /// Runs a command. Other lines are left to ExecuteJob.
    Result ExecuteCmd(const Job& job);
    /// Whether clients that follow the log get messages of this type.
    bool ShowLog(engine::LogType type) const;
    void ToggleLog();

protected:
    virtual Result ExecuteJob(const Job& job) { return Result::Success(job.Data); }

private:
    /// A client that follows the log.
    struct Forwarder {
        engine::Ref<engine::TcpConnection> Stream;
        bool withStack;
    };

    void ForwardLog(const std::string& text, const std::string& stack, engine::LogType type);
    void SetLog(engine::LogType most);
    std::string PathOf(const std::string& file) const;

    // The commands
    Result FollowFullLog(const Command& command);
    Result FollowLog(const Command& command);
    Result SwitchLog(const Command& command);
    Result LogErrors(const Command& command);
    Result LogAll(const Command& command);
    Result FilterLog(const Command& command);
    Result Quit(const Command& command);
    Result DeletePreferences(const Command& command);
    Result Pause(const Command& command);
    Result CopyPreferences(const Command& command);
    Result EnterAndroidData(const Command& command);
    Result ChangeFolder(const Command& command);
    Result ListFolder(const Command& command);
    Result ReadFile(const Command& command);
    Result DeleteFile(const Command& command);
    Result TellFolder(const Command& command);
    Result TellTimes(const Command& command);

    bool _inited = false;
    engine::Text _currentPath;
    bool _showInfo = true;
    bool _showWarning = true;
    bool _showError = true;
    std::vector<Forwarder> _forwarders;
};

}  // namespace CLI
