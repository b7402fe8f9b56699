#include "localserver/chat/Conversation.h"

#include "engine/core/FindOr.h"
#include "engine/data/Texts.h"
#include "engine/system/Files.h"

using namespace engine;

namespace {

/// A full file gets this name, and a new one begins. So nothing has to be written twice.
std::string Earlier(const std::string& path) { return path + ".old"; }

}  // namespace

bool Said::IsCommand() const { return message.Contains("_cmd"); }

Conversation::Conversation(std::string path) : _path(std::move(path)) {
    if (_path.empty()) return;
    Load(Earlier(_path));
    Load(_path);
}

/// A line that is no JSON is the last one of a server that was killed while it wrote.
void Conversation::Load(const std::string& path) {
    const auto lines = Split(Files::Read(path).value_or(""), '\n');
    _lines = static_cast<int>(lines.size());
    for (const Text& text : lines) {
        const Json line = Json::Parse(text).value_or(Json());
        const double time = line["time"].Number().value_or(0);
        const int player = static_cast<int>(line["player"].Number().value_or(0));
        if (line.Contains("message"))
            Keep({time, player, line["key"].ToText(), line["message"]});
        else if (time > 0)
            _readUntil[player] = time;
    }
}

void Conversation::Add(const Said& said) {
    Keep(said);
    if (!said.IsCommand())
        Store(Json::Object{{"time", static_cast<int64_t>(said.time)},
                           {"player", said.sender},
                           {"key", said.key},
                           {"message", said.message}});
}

/// Adds it, and forgets the oldest one of its kind if there are too many.
void Conversation::Keep(const Said& said) {
    _all.push_back(said);
    const bool isCommand = said.IsCommand();
    const auto isAlike = [=](const Said& other) { return other.IsCommand() == isCommand; };
    if (std::ranges::count_if(_all, isAlike) > (isCommand ? CommandLength : Length))
        _all.erase(std::ranges::find_if(_all, isAlike));
}

void Conversation::Read(int player) {
    if (_all.empty() || FindOr(_readUntil, player, 0) == _all.back().time) return;
    _readUntil[player] = _all.back().time;
    Store(Json::Object{{"time", static_cast<int64_t>(_all.back().time)}, {"player", player}});
}

void Conversation::Store(const Json& line) {
    if (_path.empty()) return;
    if (_lines > Length) {
        Files::Rename(_path, Earlier(_path));
        _lines = 0;
    }
    ++_lines;
    Files::Append(_path, "\n" + line.Write());
}

std::vector<const Said*> Conversation::UnreadBy(int player, double since) const {
    const double read = std::max(since, FindOr(_readUntil, player, 0));
    std::vector<const Said*> unread;
    for (const Said& said : _all)
        if (said.time > read && said.sender != player && !said.IsCommand()) unread.push_back(&said);
    return unread;
}
