#include "localserver/chat/Conversation.h"

#include "engine/core/FindOr.h"
#include "engine/data/Texts.h"
#include "engine/system/Files.h"

using namespace engine;

namespace {

/// A full file gets this name, and a new one begins. So nothing has to be written twice.
std::string Earlier(const std::string& path) { return path + ".old"; }

/// Adds it, and forgets the oldest when there are too many.
void Push(std::deque<Said>& all, size_t most, const Said& said) {
    all.push_back(said);
    if (all.size() > most) all.pop_front();
}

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
    _lines = lines.size();
    for (const Text& text : lines) {
        const Json line = Json::Parse(text).value_or(Json());
        const double time = line["time"].Number().value_or(0);
        const int player = static_cast<int>(line["player"].Number().value_or(0));
        if (line.Contains("message"))
            Push(_texts, Length, {time, player, line["key"].ToText(), line["message"]});
        else if (time > 0)
            _readUntil[player] = time;
    }
}

void Conversation::Add(const Said& said) {
    if (said.IsCommand()) return Push(_commands, CommandLength, said);
    Push(_texts, Length, said);
    Store(Json::Object{{"time", static_cast<int64_t>(said.time)},
                       {"player", said.sender},
                       {"key", said.key},
                       {"message", said.message}});
}

void Conversation::Delete() const {
    if (_path.empty()) return;
    Files::Delete(Earlier(_path));
    Files::Delete(_path);
}

void Conversation::Read(int player) {
    if (_texts.empty() || FindOr(_readUntil, player, 0) == _texts.back().time) return;
    _readUntil[player] = _texts.back().time;
    Store(Json::Object{{"time", static_cast<int64_t>(_texts.back().time)}, {"player", player}});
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
    for (const Said& said : _texts)
        if (said.time > read && said.sender != player) unread.push_back(&said);
    return unread;
}
