#pragma once

#include <unordered_set>

#include "localserver/Requests.h"

/// The requests that a device sends together, and their answers. There can be many after a long time without
/// a connection. So they are done in turns, and others have theirs in between.
class Batch {
public:
    /// The form has the other values that came with them. `isAtHome` says whether they come from this
    /// machine.
    Batch(const std::string& folder, engine::Text userId, engine::Text device, Requests::Form form,
          engine::Json::List requests, bool isAtHome = false)
        : _players(folder),
          _userId(std::move(userId)),
          _device(std::move(device)),
          _form(std::move(form)),
          _requests(std::move(requests)),
          _isAtHome(isAtHome) {}

    /// Carries out the next requests. Answers with the changes once all are done, and with none before.
    std::optional<engine::Json> GoOn();

private:
    Player& Sender() { return _players.Open(_userId, _device); }
    /// Whether the batch comes from the device that it names, and this is one of the sender's.
    bool IsFromHisDevice();
    bool IsFromCopy() const;
    engine::Text Field(std::string_view name) const;
    void Begin();
    static std::string DigestOf(const engine::Json& request);
    void Answer(const engine::Json& request);
    void Tell(const engine::Json& replies);
    void TellIfFew(const engine::Json& replies);
    bool HasToldTooMuch() const;
    bool IsOld(const engine::Json& request);
    engine::Json Do(const engine::Json& request, const Players& before);
    engine::Json Refuse(const engine::Text& name, const char* why) const;
    engine::Json Call(const engine::Text& name, engine::Json::List values, double madeAt);
    /// The sender's team as it is stored; null when he has none.
    engine::Json TeamRecord();
    /// What has changed since the batch began.
    engine::Json ProfileUpdate();

    Players _players;
    engine::Text _userId, _device;
    Requests::Form _form;
    engine::Json::List _requests;
    bool _isAtHome;
    size_t _done = 0;  // so many of them
    engine::Json::List _replies;
    engine::Json _before, _teamBefore;
    /// The answers to earlier requests. Keys are the digests of the requests.
    std::unordered_map<std::string, engine::Json> _answers;
    std::unordered_set<std::string> _answered;  // those of this batch
    /// Those of this turn that the player's record has to keep.
    std::vector<Devices::Answered> _news;
    bool _wantsProfile = false;
    size_t _bytesTold = 0;  // in answers that only tell something
};
