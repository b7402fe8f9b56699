#pragma once

#include <deque>
#include <map>
#include <string>

#include "engine/data/Json.h"

/// Something that was said in a conversation.
struct Said {
    /// When, in milliseconds. No other message has the same time, so that it is the message's id, too.
    double time = 0;
    /// The player's id. 0 is the game server, and those below are rivals whom nobody plays.
    int sender = 0;
    /// By which the sender's device knows the message; none for others.
    engine::Text key;
    engine::Json message;  // see TextMessage::Write
    /// Whether only those hear it who are there now.
    bool isTransient = false;

    engine::Text Id() const { return std::to_string(static_cast<int64_t>(time)); }
    /// Whether it tells games what to do, and nobody reads it.
    bool IsCommand() const;
};

/// What was said in a conversation last, and how far each of its members has read. It is in a file at once,
/// and outlives the server. Only commands don't: a game that was away for longer has asked for all that is
/// new.
class Conversation {
public:
    /// So many texts are kept, and so many commands.
    static constexpr size_t Length = 300, CommandLength = 20;

    /// Reads the file, if there is one. Without a path nothing is stored.
    explicit Conversation(std::string path);

    const std::deque<Said>& Texts() const { return _texts; }
    const std::deque<Said>& Commands() const { return _commands; }
    void Add(const Said& said);

    /// Deletes its files. Nothing may be done with it afterwards.
    void Delete() const;

    /// Notes that the player has read all that was said until now.
    void Read(int player);
    /// What others have said since a time, and since he has read last.
    std::vector<const Said*> UnreadBy(int player, double since) const;

private:
    void Load(const std::string& path);
    void Keep(const Said& said);
    void Store(const std::string& line);
    void BeginFile();

    const std::string _path;
    std::deque<Said> _texts, _commands;
    std::map<int, double> _readUntil;  // keys are players
    size_t _lines = 0;                 // that the file has got
};
