/*
 * Turns the lines that a Bridge receives into actions on the running game. ExecuteCmd splits a
 * line into words, looks the first one up in a table and calls the matching method; lines that it
 * doesn't find go to ExecuteJob, and exceptions become error answers. InitIntranetDebug ties this
 * component to the bridge and to the log, and Uninit has to undo both. The commands share a
 * current folder for work with files, the log's switches, and a list of connections to which log
 * messages are pushed.
 */
#include "game/boot/console/CLIDebug.h"

#include <filesystem>
#include <unordered_map>

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/data/Utf.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "engine/system/System.h"
#include "game/boot/console/Bridge.h"
#include "game/boot/console/CliClient.h"

using namespace engine;
namespace fs = std::filesystem;

namespace CLI {
namespace {

constexpr const char* SwitchKey = "IsIntranetDebug";
bool IsWanted() { return Preferences::GetInt(SwitchKey) == 1; }

Result NotExist(const Text& path) { return Result::Error(path + " not exist "); }

}  // namespace

Command Command::Parse(const Job& job) {
    Command command{job, {}};
    // Line breaks count as spaces, and the empty words between repeated spaces are dropped: "cat
    // a.txt\r\n" gives "cat" and "a.txt".
    for (const Text& word : Split(Replace(Replace(job.Data, "\r", " "), "\n", " "), ' '))
        if (!word.IsEmpty()) command.Args.push_back(word);
    return command;
}

const Text& Command::Argument(size_t index) const {
    // Args[0] exists here because only a line whose first word matched a command gets this far. A
    // lone "cd" throws "cd needs more arguments", which ExecuteCmd turns into the answer.
    if (index >= Args.size()) throw Error(Args[0] + " needs more arguments");
    return Args[index];
}

// ---- on and off

void CLIDebug::Start() {
    // The component's own setting wins when it is on; only otherwise is the stored preference
    // asked.
    if (!IsIntranetDebug) IsIntranetDebug = IsWanted();
    Log::Info(Format("IsIntranetDebug : {0}", IsIntranetDebug));
    if (IsIntranetDebug) Log::Info(Format("IntranetDebug At : {0}", Port));
    // The log's settings apply whether or not the console is on.
    Log::SetEnabled(LogEnabled);
    Log::SetFilter(LogType);
    if (IsIntranetDebug) InitIntranetDebug();
}

void CLIDebug::InitIntranetDebug() {
    if (_inited) return;
    // Reads the present wishes and changes one of them, so that the others survive. Running in the
    // background lets the game answer while another window, such as the client's, has the focus.
    System::Display wishes = System::Wishes();
    wishes.runsInBackground = true;
    System::SetWishes(wishes);
    _currentPath = Files::PersistentFolder();
    // An existing bridge is returned as it is, but its Executer is replaced, so lines reach this
    // component from now on.
    Bridge::TryInstall(Port, {"Welcome use CLIDebug" + Eof, Eof, Address, AccessKey})->Executer = {
        this, &CLIDebug::ExecuteCmd};
    Log::AddListener({this, &CLIDebug::ForwardLog});
    _inited = true;
}

void CLIDebug::Uninit() {
    if (!_inited) return;
    Bridge::Uninstall();
    CliClient::Uninstall();
    // The listener is bound to this object, so it must be removed before the object goes.
    // OnDestroyed relies on Uninit for that.
    Log::RemoveListener({this, &CLIDebug::ForwardLog});
    _forwarders.clear();
    _inited = false;
}

void CLIDebug::SetIntranetDebug(bool enable) {
    // Only stores the choice; a console that is running now is not touched.
    Preferences::SetInt(SwitchKey, enable);
    Preferences::Save();
}

bool CLIDebug::ToggleIntranetDebug() {
    // The stored preference decides what the opposite is, not the state of the running console.
    // Without a CLIDebug in the scenes only the preference changes.
    const bool isOn = !IsWanted();
    SetIntranetDebug(isOn);
    if (auto* console = Scenes::Find<CLIDebug>()) isOn ? console->InitIntranetDebug() : console->Uninit();
    return isOn;
}

Result CLIDebug::ExecuteCmd(const Job& job) {
    // The keys are in capitals because the first word is converted before the lookup, so "ll" and
    // "LL" are the same command. A new command needs its entry here in capitals.
    static const std::unordered_map<Text, Result (CLIDebug::*)(const Command&)> builtInCmd = {
        {"SFL", &CLIDebug::FollowFullLog},
        {"SHOWFULLLOG", &CLIDebug::FollowFullLog},
        {"SL", &CLIDebug::FollowLog},
        {"SHOWLOG", &CLIDebug::FollowLog},
        {"TL", &CLIDebug::SwitchLog},
        {"TOGGLELOG", &CLIDebug::SwitchLog},
        {"SE", &CLIDebug::LogErrors},
        {"SHOWERROR", &CLIDebug::LogErrors},
        {"SA", &CLIDebug::LogAll},
        {"SHOWALL", &CLIDebug::LogAll},
        {"FL", &CLIDebug::FilterLog},
        {"FILTERLOG", &CLIDebug::FilterLog},
        {"QUIT", &CLIDebug::Quit},
        {"DA", &CLIDebug::DeletePreferences},
        {"DELETEALL", &CLIDebug::DeletePreferences},
        {"PAUSE", &CLIDebug::Pause},
        {"AP", &CLIDebug::CopyPreferences},
        {"ANDROIDPREFS", &CLIDebug::CopyPreferences},
        {"ANDROIDDATAPATH", &CLIDebug::EnterAndroidData},
        {"CD", &CLIDebug::ChangeFolder},
        {"LL", &CLIDebug::ListFolder},
        {"CAT", &CLIDebug::ReadFile},
        {"RM", &CLIDebug::DeleteFile},
        {"PWD", &CLIDebug::TellFolder},
        {"UPTIME", &CLIDebug::TellTimes},
    };
    try {
        const Command command = Command::Parse(job);
        // A line of Lua such as `da = 5`.
        const bool isAssignment = command.Args.size() > 1 && command.Args[1] == "=";
        // An empty line looks up "", which is not in the table, and so goes to ExecuteJob.
        const auto builtIn = builtInCmd.find(command.Args.empty() ? "" : ToUpper(command.Args[0]));
        if (isAssignment || builtIn == builtInCmd.end()) return ExecuteJob(job);
        return (this->*builtIn->second)(command);
    } catch (const std::exception& error) {
        // Commands may simply throw, for a missing argument or a file system error: the client
        // gets the message as an error, and the game goes on.
        return Result::Error(error.what());
    }
}

// ---- the log

bool CLIDebug::ShowLog(engine::LogType type) const {
    switch (type) {
        case engine::LogType::Error:
        case engine::LogType::Exception:
            return _showError;
        case engine::LogType::Warning:
            return _showWarning;
        case engine::LogType::Log:
            return _showInfo;
        case engine::LogType::Assert:
            return true;
    }
    return true;
}

void CLIDebug::ForwardLog(const std::string& text, const std::string& stack, engine::LogType type) {
    // Closed connections are dropped whenever something is logged; there is no other step that
    // removes a single follower.
    std::erase_if(_forwarders, [](const Forwarder& forwarder) { return !forwarder.Stream->IsOpen(); });
    if (_forwarders.empty() || !ShowLog(type)) return;
    const Text message = Result{type, text}.ToString() + Eof;
    // Followers of the full log get the stack after the message, closed by a second line end.
    for (const Forwarder& forwarder : _forwarders)
        forwarder.Stream->Write(forwarder.withStack ? message + stack + Eof : message);
}

void CLIDebug::ToggleLog() {
    LogEnabled = !LogEnabled;
    Log::SetEnabled(LogEnabled);
}

void CLIDebug::SetLog(engine::LogType most) {
    // Choosing a filter also switches the log on, so "SE" and "SA" work after "TL" has turned it
    // off.
    LogEnabled = true;
    Log::SetEnabled(true);
    Log::SetFilter(most);
}

Result CLIDebug::FollowFullLog(const Command& command) {
    // Nothing checks for an earlier entry: a client that sends both "SFL" and "SL" is listed twice
    // and gets each message in both forms.
    _forwarders.push_back({command.Stream, true});
    return Result::Success(command.Data);
}

Result CLIDebug::FollowLog(const Command& command) {
    _forwarders.push_back({command.Stream, false});
    return Result::Success(command.Data);
}

Result CLIDebug::SwitchLog(const Command&) {
    ToggleLog();
    return Result::Success(Format("logEnabled : {0}", LogEnabled));
}

Result CLIDebug::LogErrors(const Command& command) {
    // This filters the game's log itself, not just what followers receive. FilterLog works on the
    // forwarded messages alone.
    SetLog(engine::LogType::Error);
    return Result::Success(command.Data);
}

Result CLIDebug::LogAll(const Command& command) {
    SetLog(engine::LogType::Log);
    return Result::Success(command.Data);
}

/// Takes flags such as "1,0,1": whether messages, warnings and errors are shown.
Result CLIDebug::FilterLog(const Command& command) {
    bool* const shown[] = {&_showInfo, &_showWarning, &_showError};
    const std::vector<Text> flags = Split(command.Argument(1), ',');
    // Flags that are left out keep their value, and surplus ones are ignored: "1,0" shows
    // messages, hides warnings and leaves errors as they were. Anything but "1" means off. The
    // flags hold for all followers together.
    for (size_t i = 0; i < std::min(flags.size(), std::size(shown)); ++i) *shown[i] = flags[i] == "1";
    return Result::Success(command.Data);
}

// ---- the game

Result CLIDebug::Quit(const Command& command) {
    System::Quit();
    return Result::Success(command.Data);
}

Result CLIDebug::Pause(const Command& command) {
    // The scale stays at 0 until something sets it again; "UPTIME" shows it as timeScale.
    Time::SetScale(0);
    return Result::Success(command.Data);
}

Result CLIDebug::TellTimes(const Command&) {
    return Result::Success(Format("realtimeSinceStartup:{0}, time:{1}, timeScale:{2}, deltaTime:{3}",
                                  Time::SinceStart(), Time::Now(), Time::Scale(), Time::Delta()));
}

Result CLIDebug::DeletePreferences(const Command& command) {
    // The console's own switch is one of the preferences, so it is erased too. The running console
    // stays on.
    Preferences::DeleteAll();
    Preferences::Save();
    return Result::Success(command.Data);
}

/// Copies the preferences to a folder that can be read from outside, which their own can't on phones.
Result CLIDebug::CopyPreferences(const Command&) {
    const std::string path = Preferences::FilePath();
    const auto content = Files::Read(path);
    if (!content) {
        Log::Info(path + " not exit");
        // The error's text is the path that was tried, so the client can see where the preferences
        // were expected.
        return Result::Error(path);
    }
    Files::Write(Files::PersistentFolder() + "/AndroidPrefs.txt", *content);
    return Result::Success(path);
}

// ---- files

std::string CLIDebug::PathOf(const std::string& file) const { return fs::path(_currentPath.Str()) / file; }

Result CLIDebug::EnterAndroidData(const Command&) { return Result::Error("Android Platform Only"); }

Result CLIDebug::ChangeFolder(const Command& command) {
    const Text& folder = command.Argument(1);
    std::error_code missing;
    // Resolves ".." and links: in "/data/a", "../b" leads to "/data/b". An absolute folder
    // replaces the current one. If the path doesn't exist, the result is empty and fails the next
    // check, so the current folder changes only on success.
    const fs::path path = fs::canonical(folder == "~" ? Files::PersistentFolder() : PathOf(folder), missing);
    if (!fs::is_directory(path, missing)) return NotExist(folder);
    _currentPath = path.string();
    return Result::Success(_currentPath);
}

Result CLIDebug::ListFolder(const Command&) {
    // Collected apart so that the files come first and the folders, marked with a slash, after
    // them.
    Text files, folders;
    for (const std::string& name : Files::List(_currentPath))
        if (fs::is_directory(PathOf(name)))
            folders += name + "/\n";
        else
            files += name + "\n";
    return Result::Success(files + folders);
}

/// Reads the file as UTF-8, or in the encoding that is named after it.
Result CLIDebug::ReadFile(const Command& command) {
    const Text& file = command.Argument(1);
    const auto content = Files::Read(PathOf(file));
    // A file that can't be read gets the same answer as one that is missing.
    if (!content) return NotExist(file);
    return Result::Success(command.Args.size() > 2 ? FromEncoding(*content, command.Args[2]) : *content);
}

Result CLIDebug::DeleteFile(const Command& command) {
    const Text& file = command.Argument(1);
    // Folders are refused here, so this command deletes single files only.
    if (!fs::is_regular_file(PathOf(file))) return NotExist(file);
    Files::Delete(PathOf(file));
    return Result::Success(file + " delete success ");
}

Result CLIDebug::TellFolder(const Command&) { return Result::Success(_currentPath); }

}  // namespace CLI
