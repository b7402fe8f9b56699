#include "localserver/chat/Conversation.h"

#include "engine/core/FindOr.h"
#include "engine/data/Texts.h"
#include "engine/reflect/TextConversion.h"
#include "engine/system/Files.h"
#include "game/chat/TextMessage.h"

using namespace engine;

namespace {

/// So many lines are added to a file. Most may say who has read how far.
constexpr size_t MostLines = 2 * Conversation::Length;

/// A full file gets this name, and a new one begins.
std::string Earlier(const std::string& path) { return path + ".old"; }

/// Adds it, and forgets the oldest when there are too many.
void Push(std::deque<Said>& all, size_t most, const Said& said) {
    all.push_back(said);
    if (all.size() > most) all.pop_front();
}

// The lines of the file.

std::string LineOf(const Said& said) {
    const Json line = Json::Object{{"time", static_cast<int64_t>(said.time)},
                                   {"player", said.sender},
                                   {"key", said.key},
                                   {"message", said.message}};
    return "\n" + line.Write();
}

std::string LineOf(int player, double readUntil) {
    const Json line = Json::Object{{"time", static_cast<int64_t>(readUntil)}, {"player", player}};
    return "\n" + line.Write();
}

/// The id of the player of whom it tells that he has joined the team or left it; none for all else.
Text VisitorIn(const Said& said) {
    const Json& attributes = said.message["_lcattrs"];
    const Text deed = attributes["action"].ToText();
    if (deed != ToText(TEAM_OPERATION::JOIN) && deed != ToText(TEAM_OPERATION::LEFT)) return {};
    return Json::Parse(attributes["extra"].ToText()).value_or(Json())["id"].ToText();
}

}  // namespace

bool Said::IsCommand() const { return message.Contains("_cmd"); }

Conversation::Conversation(std::string path) : _path(std::move(path)) {
    if (_path.empty()) return;
    Load(Earlier(_path));
    Load(_path);
}

/// A file begins with what was kept of the earlier one. A line that is no JSON is the last one of a server
/// that was killed while it wrote.
void Conversation::Load(const std::string& path) {
    const auto lines = Split(Files::Read(path).value_or(""), '\n');
    _lines = lines.size();
    for (const Text& text : lines) {
        const Json line = Json::Parse(text).value_or(Json());
        const double time = line["time"].Number().value_or(0);
        const int player = static_cast<int>(line["player"].Number().value_or(0));
        const bool isKnown = !_texts.empty() && time <= _texts.back().time;
        if (line.Contains("message") && !isKnown)
            Keep({time, player, line["key"].ToText(), line["message"]});
        else if (!line.Contains("message") && time > 0)
            _readUntil[player] = time;
    }
}

void Conversation::Add(const Said& said) {
    if (said.IsCommand()) return Push(_commands, CommandLength, said);
    Store(LineOf(said));
    Keep(said);
}

/// Of a player's coming and going only the last notice is kept, or he could replace all texts by these.
void Conversation::Keep(const Said& said) {
    if (const Text visitor = VisitorIn(said); !visitor.IsNone())
        std::erase_if(_texts, [&](const Said& earlier) { return VisitorIn(earlier) == visitor; });
    Push(_texts, Length, said);
}

void Conversation::Delete() const {
    if (_path.empty()) return;
    Files::Delete(Earlier(_path));
    Files::Delete(_path);
}

void Conversation::Read(int player) {
    if (_texts.empty() || FindOr(_readUntil, player, 0) == _texts.back().time) return;
    _readUntil[player] = _texts.back().time;
    Store(LineOf(player, _readUntil[player]));
}

void Conversation::Store(const std::string& line) {
    if (_path.empty()) return;
    if (_lines >= MostLines) BeginFile();
    ++_lines;
    Files::Append(_path, line);
}

/// Begins a new file with all that is kept. Until it is there, the full one has the same.
void Conversation::BeginFile() {
    Files::Rename(_path, Earlier(_path));
    _lines = 0;
    std::string kept;
    for (const Said& said : _texts) kept += LineOf(said);
    for (const auto& [player, time] : _readUntil) kept += LineOf(player, time);
    Files::Append(_path, kept);
}

std::vector<const Said*> Conversation::UnreadBy(int player, double since) const {
    const double read = std::max(since, FindOr(_readUntil, player, 0));
    std::vector<const Said*> unread;
    for (const Said& said : _texts)
        if (said.time > read && said.sender != player) unread.push_back(&said);
    return unread;
}
